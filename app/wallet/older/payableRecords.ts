import type { Id } from '#/foundation/records';

/** A movement in the older ledgers. */
export interface PayableHistoryItem {
  createdOn?: string;
  title?: string;
  type?: string;
  amount?: Id | null;
  tripID?: Id;
  trnxID?: Id | null;
  inType?: string | null;
  [field: string]: any;
}

/** What the owner owes is negative. */
export interface CreditLimitBalance {
  CreditLimit?: Id;
  CreditAmount?: Id;
  HoldAmount?: Id;
  AvailableDebitBalance?: Id;
}
