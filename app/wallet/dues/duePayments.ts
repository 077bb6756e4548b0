import { bookedSince, coinsOf, type LedgerBooks, readLedger, timeAhead } from '#/base/ledgerBooks';
import { globalState } from '#/foundation/globalState';
import { getQvGetOwnerGetAmount } from '#/foundation/numbers';
import { GatewayPayments } from '../gatewayPayments';

/** What he owes by the company's books, as they were last read. */
export const lastKnownDues = () =>
  getQvGetOwnerGetAmount(globalState.globalBalanceQv.balance).qvGet;

const aDay = 24 * 60 * 60_000;

interface DuePayment {
  amount: number;
  service: 'bkash' | 'nagad';
}

class DuePayments extends GatewayPayments<DuePayment, LedgerBooks, object> {
  /** He may have paid there already, and only a new charge has come since. */
  protected serves(open: DuePayment, { service, amount }: DuePayment) {
    return open.service === service && open.amount <= amount;
  }
}

/** Dues that an owner pays, whichever service takes the money. */
export const duePayments = new DuePayments('dues', {
  // Without the ledger the phone's clock has to do.
  readBooks: () =>
    readLedger('qorvan').catch(() => ({
      since: new Date(Date.now() - timeAhead()).toISOString(),
    })),
  async prove({ what, books }) {
    const booked = await bookedSince('qorvan', books!);
    const isBooked = booked.some(
      ({ transaction_type: type, transaction_mode: mode, last_transaction_amount: amount }) =>
        (type === 'balance_recharge' || (type === 'cash' && mode === 'in')) &&
        coinsOf(amount) === coinsOf(what.amount),
    );
    return isBooked ? {} : null;
  },
  patience: aDay,
});
