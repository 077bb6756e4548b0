import { Screen, type StandardState, standardDialogs } from '#/base/Screen';
import type { TextKey } from '#/foundation/i18n';
import type { ApiResult } from '#/foundation/records';
import { type TypedAccount, typedAccountNumber } from './AccountFields';
import type { DisbursementService } from './DisbursementService';
import type { MfsMethod } from './globalDisburseMethodList';

export interface AccountInputState extends StandardState, TypedAccount {
  activeMethod: MfsMethod | null;
  /** what the snackbar says while there is one */
  errorSnackbarText?: TextKey;
}

export const accountInputState: AccountInputState = {
  ...standardDialogs,
  accountNo: '',
  accountName: '',
  isPrimaryAccount: 0,
  activeMethod: null,
};

/** The base of the pages on which an account is typed that money is paid out to. */
export abstract class DisbursementAccountInputBase<Props = {}, State = {}> extends Screen<
  Props,
  AccountInputState & State
> {
  protected abstract disburseModel: DisbursementService;

  protected change = (state: Partial<AccountInputState>) => {
    if (this.closed) return;
    // What was said is said of the account that was typed before.
    const isOther = 'accountNo' in state || 'activeMethod' in state;
    const told = isOther && { errorSnackbarText: undefined };
    this.setState({ ...told, ...state } as AccountInputState & State);
  };
  protected onPressCloseIconOfAlert = () => this.change({ errorSnackbarText: undefined });

  protected hasAccount() {
    const { activeMethod, accountNo } = this.state;
    return !!activeMethod && typedAccountNumber(accountNo).isValid;
  }

  /** What was sent to be added without an answer, and may be there all the same. */
  private unanswered?: string;
  private typedAccount = () => [this.state.activeMethod, this.state.accountNo].join();

  protected async addAccount(method: MfsMethod) {
    const { accountNo, accountName, isPrimaryAccount } = this.state;
    const sent = this.typedAccount();
    this.showModalLoading();
    const answer = await this.disburseModel.addOwnerDisbursementAccount({
      method,
      accountNumber: accountNo,
      accountName,
      isPrimary: Number(isPrimaryAccount),
    });
    if (!answer) this.unanswered = sent;
  }

  /** The answer to an account that is to be saved; true where it is one of the owner's now. */
  protected isSaved({ qv_status }: ApiResult) {
    this.hideModalLoading();
    const wasAdded = qv_status === 3106 && this.unanswered === this.typedAccount();
    if (qv_status === 1000 || wasAdded) return true;
    if (qv_status === 3106) this.change({ errorSnackbarText: 'Number_Already_Saved' });
    else this.checkErrorNetOrApi();
    return false;
  }
}
