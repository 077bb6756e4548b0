import { ApiClient } from '#/foundation/api/ApiClient';
import { globalState } from '#/foundation/globalState';
import { returnNumberFixedToTwoDecimalPoints } from '#/foundation/numbers';
import { ownerId } from '#/foundation/owner';
import type { Id } from '#/foundation/records';
import { hasSucceeded, Service, type ServiceScreen } from '#/foundation/Service';

/** What the owner owes the company, and what it owes him. */
export type LedgerAccountType = 'qorvan' | 'qv_transport';

/** What has changed a ledger's balance; a positive amount raised it. */
export interface TransactionHistoryItem {
  transaction_type?: string;
  transaction_mode?: string;
  reason?: string;
  details?: string;
  create_date?: string;
  last_transaction_amount?: Id | null;
  /** the balance after it */
  current_balance?: Id | null;
  [field: string]: any;
}

export interface TransactionHistoryPage {
  transaction_history?: TransactionHistoryItem[];
  qv_transaction_offset?: number;
  settlement_offset?: number;
}

interface BalanceScreen extends ServiceScreen {
  setBalance?: (answer: any) => void;
  setDueBalanceWarningWithCreditLimit?: () => void;
  /** Gets the page with the rows that it comes after, by which it tells a page of an earlier load. */
  setPaymentHistory?: (page: TransactionHistoryPage, after?: readonly unknown[]) => void;
  paymentHistoryOf?: LedgerAccountType;
  offsetQv?: number;
  offsetSettlement?: number;
  historyData?: readonly unknown[];
  /** The balances are only being refreshed, so a failure is no news. */
  callOnDrawerClose?: boolean;
}

/** The two ledgers: their balances, limits and histories. */
export class BalanceService extends Service<BalanceScreen> {
  protected collection = this.page;

  getBalance() {
    return this.run({
      name: 'getBalance',
      label: 'getBalance',
      endpoint: `owner/${encodeURIComponent(String(ownerId()))}/balance`,
      send: ApiClient.getMethodTransaction,
      accept: (answer) => hasSucceeded(answer) && !!answer.cash_balance && !!answer.credit_balance,
      deliver: (answer) => {
        const { available_balance, current_balance } = answer.credit_balance;
        globalState.globalBalanceQv.balance = answer.cash_balance.available_balance ?? 0;
        Object.assign(globalState.globalBalanceQvTransport, {
          balance: available_balance ?? 0,
          holdAmount: returnNumberFixedToTwoDecimalPoints(current_balance - available_balance),
        });
        this.ctx.setBalance?.(answer);
      },
      silent: this.ctx.callOnDrawerClose,
    });
  }

  getOwnerDueBalanceWarningWithCreditLimit() {
    return this.run({
      name: 'getOwnerDueBalanceWarningWithCreditLimit',
      label: 'ownerDueBalanceWarning',
      endpoint: 'ownerDueBalanceWarning',
      send: ApiClient.qvGetFunctionNode,
      accept: hasSucceeded,
      deliver: (answer) => {
        Object.assign(globalState.globalBalanceQv, {
          isWarningNeeded: answer.is_warning_needed ?? false,
          creditLimit: answer.credit_limit ?? 0,
          shiftingCreditLimit: answer.shifting_credit_limit ?? 0,
        });
        this.ctx.setDueBalanceWarningWithCreditLimit?.();
      },
      silent: this.ctx.callOnDrawerClose,
    });
  }

  /** The next page of the ledger that the screen shows. */
  getPaymentHistory() {
    const { paymentHistoryOf, offsetQv, offsetSettlement, historyData } = this.ctx;
    return this.run<TransactionHistoryPage>({
      name: 'getPaymentHistory',
      label: 'ownerAllTransactionHistory',
      endpoint: 'ownerAllTransactionHistory',
      payload: {
        account_type: paymentHistoryOf,
        qv_transaction_offset: offsetQv,
        settlement_offset: offsetSettlement,
      },
      send: ApiClient.qvPostFunctionNode,
      accept: hasSucceeded,
      deliver: (page) => this.ctx.setPaymentHistory?.(page, historyData),
    });
  }
}
