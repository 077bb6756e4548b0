import { globalState } from './globalState';
import type { Id, UserInformation } from './records';

/** The record of the owner who is signed in, once it has come. */
export const currentOwner = (): UserInformation | undefined =>
  globalState.globalUserInformation || undefined;

/** His id in most requests, which is known before his record. */
export const ownerId = (): Id | null =>
  currentOwner()?.user_details_id ?? globalState.globalUserDetailsId;

/** The id of his account, which a few requests name instead. */
export const accountId = (): Id | null =>
  currentOwner()?.user_id ?? globalState.globalUserIdForLogin;
