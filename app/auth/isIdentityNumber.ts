import { globalState } from '#/foundation/globalState';

export const isIdentityNumber = (number?: string): number is string =>
  /^\d+$/.test(number ?? '') && globalState.globalValidateNIDLength.includes(number!.length);
