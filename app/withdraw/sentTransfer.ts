import { BalanceService } from '#/base/BalanceService';
import { Deed } from '#/base/Deed';
import { readDateTime } from '#/foundation/dates';
import { globalState } from '#/foundation/globalState';
import { storage } from '#/foundation/storage';
import type { DisbursementOrder } from './DisbursementService';

export interface SentTransfer extends DisbursementOrder {
  /** by the back end's clock */
  sentAt: number;
}

const key = 'sentTransfer';

const backEndClock = () => Date.now() + Number(globalState.globalClientServerTimeDifference);

const firstPage = { paymentHistoryOf: 'qv_transport', offsetQv: 0, offsetSettlement: 0 } as const;

/** Whether the ledger shows it: only one runs at a time, so the newest since then is this one. */
const isInLedger = async ({ sentAt }: SentTransfer) => {
  const page = await new BalanceService(firstPage, 'DisbursementService').getPaymentHistory();
  const rows = page?.transaction_history;
  if (!Array.isArray(rows)) return undefined;
  const row = rows.find(
    (row) =>
      row?.transaction_type === 'withdraw_disburse' &&
      Number(readDateTime(row.create_date)) >= sentAt,
  );
  // A transfer that fails later is booked back.
  return row?.transaction_mode === 'out';
};

/**
 * The transfer that was sent last, which the phone remembers until it is known what has become of
 * it: the answer may get lost, and the application may be ended meanwhile.
 */
export const sentTransfer = {
  /** False while the one before is still open: then nothing may be sent. */
  async remember(order: DisbursementOrder) {
    const transfer: SentTransfer = { ...order, sentAt: backEndClock() };
    return (await storage.update<SentTransfer>(key, (open) => open ?? transfer)) === transfer;
  },
  forget: () => storage.remove(key),
  /** `isRunning` asks the back end, and says nothing where that can't be told. */
  async recall(isRunning: (transfer: SentTransfer) => Promise<boolean | undefined>) {
    const transfer = await storage.get<SentTransfer>(key);
    const look = async (sent: SentTransfer) =>
      (await isRunning(sent)) === false ? isInLedger(sent) : undefined;
    return transfer && new Deed(transfer, look);
  },
};
