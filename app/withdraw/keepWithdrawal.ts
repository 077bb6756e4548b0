import type { Screen } from '#/base/Screen';
import { globalState } from '#/foundation/globalState';

const chosen = () => {
  const {
    globalSelectedDisburseMethod,
    globalSelectedDisburseAccount,
    globalSelectedDisburseAmount,
  } = globalState;
  return {
    globalSelectedDisburseMethod,
    globalSelectedDisburseAccount,
    globalSelectedDisburseAmount,
  };
};

/** Another withdrawal begins. */
export const resetDisbursementData = (): void => {
  Object.assign(globalState, {
    globalSelectedDisburseMethod: null,
    globalSelectedDisburseAccount: null,
    globalSelectedDisburseAmount: 0,
    globalSavedWithdrawAccountCount: 0,
    globalHasPrimaryWithdrawAccount: false,
  });
};

/**
 * A notification may lead an owner from this page to another withdrawal. When he comes back, what he
 * had chosen here is chosen again. Returns what is to be called when the page itself has changed it.
 */
export const keepWithdrawal = (page: Screen<any, any>) => {
  let withdrawal = chosen();
  page.onFocus(() => {
    Object.assign(globalState, withdrawal);
    page.forceUpdate();
  });
  return () => {
    withdrawal = chosen();
  };
};
