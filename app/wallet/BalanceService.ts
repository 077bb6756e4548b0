import { ApiClient } from '#/foundation/api/ApiClient';
import { globalState } from '#/foundation/globalState';
import { returnNumberFixedToTwoDecimalPoints } from '#/foundation/numbers';
import { ownerId } from '#/foundation/owner';
import { hasSucceeded, Service, type ServiceScreen } from '#/foundation/Service';

interface BalanceScreen extends ServiceScreen {
  setBalance?: (answer: any) => void;
  setDueBalanceWarningWithCreditLimit?: () => void;
  /** The balances are only being refreshed, so a failure is no news. */
  callOnDrawerClose?: boolean;
}

/** The two ledgers: what the owner owes the company, and what the company owes him. */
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
}
