import { globalState } from './globalState';
import { profileVerification } from './owner';
import type { UserInformation } from './records';

test.each([
  [{ profile_verification_status: 'verified' }, 'verified'],
  [{ profile_verification_status: 'not_verified' }, 'unverified'],
  [{ profile_verification_status: '' }, 'unverified'],
  [{ profile_verification_status: null }, 'unverified'],
  [{}, 'unknown'],
  ['', 'unknown'],
])('an owner with the record %j is %s', (record, verification) => {
  globalState.globalUserInformation = record as UserInformation;
  expect(profileVerification()).toBe(verification);
});
