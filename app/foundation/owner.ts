import { globalState } from './globalState';
import type { Id, UserInformation } from './records';

/** The record of the owner who is signed in, once it has come. */
export const currentOwner = (): UserInformation | undefined =>
  globalState.globalUserInformation || undefined;

/** Whether he has proved who he is; "unknown" where the back end says nothing of it. */
export const profileVerification = (): 'verified' | 'unverified' | 'unknown' => {
  const status = currentOwner()?.profile_verification_status;
  if (status === undefined) return 'unknown';
  return status === 'verified' ? 'verified' : 'unverified';
};

/** His id in most requests, which is known before his record. */
export const ownerId = (): Id | null =>
  currentOwner()?.user_details_id ?? globalState.globalUserDetailsId;

/** The id of his account, which a few requests name instead. */
export const accountId = (): Id | null =>
  currentOwner()?.user_id ?? globalState.globalUserIdForLogin;
