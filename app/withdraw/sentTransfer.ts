import { BalanceService, type TransactionHistoryItem } from '#/base/BalanceService';
import { Deed } from '#/base/Deed';
import { isRecord } from '#/foundation/Service';
import { storage } from '#/foundation/storage';
import type { DisbursementOrder } from './DisbursementService';

export interface SentTransfer extends DisbursementOrder {
  /** when the withdrawal before it was booked, if there was one */
  bookedBefore?: string;
}

const key = 'sentTransfer';

const firstPage = { paymentHistoryOf: 'qv_transport', offsetQv: 0, offsetSettlement: 0 } as const;

/** Those of the ledger's first page, the newest first; nothing where it can't be read. */
const newestWithdrawals = async (): Promise<TransactionHistoryItem[] | undefined> => {
  const page = await new BalanceService(firstPage, 'DisbursementService').getPaymentHistory();
  const rows = page?.transaction_history;
  if (!Array.isArray(rows)) return undefined;
  return rows.filter((row) => isRecord(row) && row.transaction_type === 'withdraw_disburse');
};

/**
 * Whether the ledger shows it: a withdrawal that is new there. The phone's clock can't tell what is
 * new.
 */
const isInLedger = async ({ bookedBefore }: SentTransfer) => {
  const rows = await newestWithdrawals();
  if (!rows) return undefined;
  const known = rows.findIndex(({ create_date }) => create_date === bookedBefore);
  const since = known < 0 ? rows : rows.slice(0, known);
  const count = (mode: string) =>
    since.filter(({ transaction_mode }) => transaction_mode === mode).length;
  // One that fails later is booked back, be it this one or that of another phone.
  return count('out') > count('in');
};

/**
 * The transfer that was sent last, which the phone remembers until it is known what has become of
 * it: the answer may get lost, and the application may be ended meanwhile.
 */
export const sentTransfer = {
  /**
   * False while the one before is still open, or where nobody could tell later whether this one was
   * paid: then nothing may be sent.
   */
  async remember(order: DisbursementOrder) {
    const booked = await newestWithdrawals();
    if (!booked) return false;
    const transfer: SentTransfer = { ...order, bookedBefore: booked[0]?.create_date };
    return (await storage.update<SentTransfer>(key, (open) => open ?? transfer)) === transfer;
  },
  forget: () => storage.remove(key),
  /** `isRunning` asks the back end, and says nothing where that can't be told. */
  async recall(isRunning: (transfer: SentTransfer) => Promise<boolean | undefined>) {
    const transfer = await storage.get<SentTransfer>(key).catch(() => null);
    const look = async (sent: SentTransfer) =>
      (await isRunning(sent)) === false ? isInLedger(sent) : undefined;
    return transfer && new Deed(transfer, look);
  },
};
