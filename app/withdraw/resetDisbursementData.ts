import { globalState } from '#/foundation/globalState';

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
