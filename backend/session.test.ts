import { createHmac } from 'node:crypto';
import { ApiClient } from '#/foundation/api/ApiClient';
import { globalState } from '#/foundation/globalState';
import { saveUserInfoInAsyncAndGlobal } from '#/foundation/session';
import { settings } from '#/foundation/settings';
import { useBackend } from '#/testing/useBackend';

const backend = useBackend();
const signIn = ApiClient.authenticationPostFunction;
const proofOf = (code: string) => {
  const key = settings.oneTimeCodeKey;
  return `${key}$${createHmac('sha512', key).update(code).digest('base64')}`;
};

it('lets a new owner in with the code that was sent', async () => {
  const [{ userId }] = await (await signIn('loginWithPhoneNo', { phoneNo: '01799999999' })).json();
  const check = (code: string) =>
    signIn('getJWTThroughOTPVerification', { userId, token: proofOf(code) });
  expect((await check('0000')).status).toBe(452);

  const answer = await (await check(backend.outbox[0].code)).json();
  expect(answer.username).toBe('USER');
  saveUserInfoInAsyncAndGlobal(answer);
  await signIn('setProfileForLoginWithPhoneNo', { username: 'রাশেদ' });
  const [info] = await (await signIn('userInfoFromJwt')).json();
  expect(info).toMatchObject({ phone: '01799999999', name: 'রাশেদ' });
});

it.each([
  ['01700000004', 460],
  ['01700000005', 461],
  ['01700000010', 464],
])('refuses a code to %s with %i', async (phoneNo, status) => {
  expect((await signIn('loginWithPhoneNo', { phoneNo })).status).toBe(status);
});

it('requires a valid token, the right time and a known endpoint', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  const ask = async () => (await signIn('userInfoFromJwt')).status;
  expect(await ask()).toBe(401);
  const owner = backend.signIn();
  expect(await ask()).toBe(200);
  globalState.globalClientServerTimeDifference = 3_600_000;
  expect(await ask()).toBe(400);
  globalState.globalClientServerTimeDifference = 0;
  expect((await ApiClient.qvPostFunctionNode('noSuchThing', {})).status).toBe(404);
  owner.state = 'banned';
  await expect(ask()).rejects.toThrow(globalState.globalAutoLogoutError);
});
