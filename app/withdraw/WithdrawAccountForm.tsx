import { i18n, type TextKey } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import type { ApiResult } from '#/foundation/records';
import { showToast } from '#/platform/toast';
import { AccountFields } from './AccountFields';
import { accountInputState, DisbursementAccountInputBase } from './DisbursementAccountInputBase';
import { type DisbursementAccount, DisbursementService } from './DisbursementService';
import { MethodRows } from './MethodRow';
import { Warning } from './Warning';
import { BottomButton, Headline, Seperator, WithdrawalPage } from './WithdrawalPage';

interface Props {
  /** the account to change; without it there will be a new one */
  accountInformation?: DisbursementAccount;
}

const typed = (account: DisbursementAccount) => ({
  activeMethod: account.payment_method,
  accountNo: account.account_number ?? '',
  accountName: account.account_name ?? '',
  isPrimaryAccount: account.is_primary,
});

class WithdrawAccountForm extends DisbursementAccountInputBase<Props> {
  state = {
    ...accountInputState,
    ...(this.props.accountInformation && typed(this.props.accountInformation)),
  };
  private disburseModel = new DisbursementService(this, 'DisbursementAmountSelection');

  private continueWithSelectedInfo = () => {
    const { activeMethod, accountNo, accountName, isPrimaryAccount } = this.state;
    if (!activeMethod) return;
    const account = {
      method: activeMethod,
      accountNumber: accountNo,
      accountName,
      isPrimary: Number(isPrimaryAccount) === 1 ? 1 : 0,
    };
    const accountId = this.props.accountInformation?.mfs_account_id;
    this.showModalLoading();
    if (accountId === undefined) void this.disburseModel.addOwnerDisbursementAccount(account);
    else void this.disburseModel.editOwnerDisbursementAccount({ ...account, accountId });
  };
  reponseOfOwnerPaymentAccountAdded(answer: ApiResult) {
    this.leave(answer, 'Add_Done');
  }
  reponseOfOwnerPaymentMethodListEdited(answer: ApiResult) {
    this.leave(answer, 'Update_Done');
  }
  private leave(answer: ApiResult, toast: TextKey) {
    if (!this.isSaved(answer)) return;
    showToast(i18n(toast));
    if (this.isInFront()) navigation.pop();
  }

  render() {
    const { activeMethod, errorSnackbarText } = this.state;
    const isNew = !this.props.accountInformation;
    return (
      <WithdrawalPage
        title={isNew ? 'Add_New_Account' : 'Edit_Account'}
        isAside
        bottom={
          <BottomButton
            title={isNew ? 'Add_New' : 'Update'}
            disabled={!this.hasAccount()}
            onPress={this.continueWithSelectedInfo}
          />
        }
        over={
          <>
            <Warning
              text={errorSnackbarText && i18n(errorSnackbarText)}
              onClose={this.onPressCloseIconOfAlert}
            />
            {this.renderStandardDialogs()}
          </>
        }
      >
        <Headline text="Select_Method" />
        <MethodRows
          activeMethod={activeMethod}
          onChoose={(method) => this.change({ activeMethod: method })}
        />
        <Seperator />
        <AccountFields account={this.state} onChange={this.change} />
      </WithdrawalPage>
    );
  }
}

export { WithdrawAccountForm as WithdrawAccountAddNew, WithdrawAccountForm as WithdrawAccountEdit };
