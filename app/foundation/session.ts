import { CustomNativeModule } from '#/platform/nativeCompanion';
import { AnalyticsService } from './analytics/AnalyticsService';
import { ApiClient } from './api/ApiClient';
import { bases } from './api/bases';
import {
  getApiHeadersForAuthentication,
  getApiHeadersWithoutToken,
  type HeaderBuilder,
} from './api/headers';
import { request, road } from './api/request';
import { applyLogoutDefaults, globalState } from './globalState';
import { navigation } from './navigation';
import { clearNotificationSettings } from './notificationToggles';
import type { AuthTokenResponse } from './records';
import { settings } from './settings';
import { clearStorage, StorageHelper, storage } from './storage';
import { runningVersionCode } from './versions';

const renewalThreshold = 300;
const delayBeforeLogin = 400;

/** The moment a token expires, in unix seconds. */
export const getJwtExpirationTime = (token: string): number => {
  const payload = token.split('.')[1].replace(/-/g, '+').replace(/_/g, '/');
  return JSON.parse(atob(payload)).exp;
};
const secondsUntil = (time: number) => time - Date.now() / 1000;
export const getJWTExpiringDuration = (token: string) => secondsUntil(getJwtExpirationTime(token));

export const isJwtExpired = (response: { status: number }) =>
  globalState.globalAuthorizationStatus.includes(Number(response.status));

const isGiven = (value: unknown) => value !== undefined && value !== null && value !== '';
const keep = (writing: Promise<unknown>) => {
  writing.catch((error) => console.warn('Could not store a session value:', error));
};

export const saveUserInfoInAsyncAndGlobal = (answer: AuthTokenResponse, phone?: string) => {
  const { accessToken, refreshToken, userDetailsId, expressCapability } = answer;
  if (accessToken) {
    globalState.globalAccessToken = accessToken;
    keep(StorageHelper.storeAccessToken(accessToken));
    const expiry = getJwtExpirationTime(accessToken);
    keep(StorageHelper.storeJWTExpirationTime(expiry));
    globalState.globalJwtExpiringDuration = secondsUntil(expiry);
  }
  if (refreshToken) {
    globalState.globalRefreshToken = refreshToken;
    keep(StorageHelper.storeRefreshToken(refreshToken));
  }
  if (isGiven(userDetailsId)) {
    globalState.globalUserDetailsId = userDetailsId!;
    keep(StorageHelper.storeUserID(userDetailsId));
  }
  const userId = answer.userId ?? answer.userid;
  if (isGiven(userId)) {
    globalState.globalUserIdForLogin = userId!;
    keep(StorageHelper.userIdForLogin(userId));
    if (settings.testUserId && Number(settings.testUserId) === Number(userId)) {
      globalState.globalAccessToken = globalState.globalTestUserAccessToken;
      keep(StorageHelper.storeAccessToken(globalState.globalTestUserAccessToken));
    }
  }
  if (isGiven(expressCapability)) globalState.globalExpressCapability = expressCapability;
  if (answer.phoneNo || phone) keep(StorageHelper.storeMobileNo(answer.phoneNo || phone));
};

// Raised when a session ends: a renewal asked for before must not bring the old owner back.
let session = 0;
/** Changes when an owner is signed out: what was asked for before belongs to nobody any more. */
export const currentSession = () => session;
export const startNewSession = () => {
  session += 1;
  renewal = null;
};

/** "refused": the refresh token is worth nothing any more, and only a new sign-in helps. */
export type Renewal = 'renewed' | 'refused' | 'failed';

const exchangeTokens = async (feature: string, headers: HeaderBuilder): Promise<Renewal> => {
  const current = session;
  const report = (stage: string, extra?: object) =>
    AnalyticsService.Analytics('renewJwt', feature, stage, extra);
  try {
    const authToken = globalState.globalAccessToken || (await storage.get('jwt'));
    const refreshToken = globalState.globalRefreshToken || (await storage.get('refreshToken'));
    report('try');
    const response = await request({
      method: 'POST',
      url: `${bases.baseAuthenticationUrl}getNewJWTByRefreshTokens`,
      headers,
      body: { authToken, refreshToken },
      screened: false,
    });
    if (response.status !== 201) {
      report('fail', { error: response.status });
      return [401, 403].includes(response.status) ? 'refused' : 'failed';
    }
    report('success');
    const answer: AuthTokenResponse = await response.json();
    if (current !== session) return 'failed';
    if (!answer?.accessToken) {
      report('fail');
      return 'failed';
    }
    report('success');
    saveUserInfoInAsyncAndGlobal(answer);
    return 'renewed';
  } catch {
    return 'failed';
  }
};

let renewal: Promise<Renewal> | null = null;
let renewalsEnded = 0;

/** Whoever asks while a renewal is under way waits for that one: a refresh token may serve once. */
const requestNewJwt = (feature: string, headers: HeaderBuilder): Promise<Renewal> => {
  if (renewal) return renewal;
  const started = exchangeTokens(feature, headers).finally(() => {
    renewalsEnded += 1;
    if (renewal === started) renewal = null;
  });
  renewal = started;
  return started;
};

/** For whoever was refused meanwhile: the new token may let him in. */
export const renewalUnderWay = async () => {
  await renewal;
};

/** For Home, whose requests were refused, whatever the token says about its expiry. */
export const renewJwtAtOnce = () => requestNewJwt('renewJwtFromHome', getApiHeadersWithoutToken);

/** Starts a refresh when the access token is about to expire; never fails. */
export const renewJwt = async (): Promise<void> => {
  try {
    const before = renewalsEnded;
    const expiry = await storage.get('jwtExpirationTime');
    // Of a burst of requests, those that asked before the renewal still read the old expiry.
    if (expiry === null || expiry === 'null' || before !== renewalsEnded) return;
    globalState.globalJwtExpiringDuration = secondsUntil(Number(expiry));
    if (globalState.globalJwtExpiringDuration <= renewalThreshold) {
      void requestNewJwt('renewJwtFromApiFunc', getApiHeadersForAuthentication);
    }
  } catch {
    // An expiry that can't be read renews nothing.
  }
};

export const getUserInfo = async (): Promise<void> => {
  try {
    const response = await ApiClient.authenticationPostFunction('userInfoFromJwt');
    const answer = await response.json();
    if (!Array.isArray(answer) || !answer[0]?.user_photo) return;
    globalState.globalUserInformation = answer[0];
    ApiClient.getOwnerImage();
  } catch {
    // The record held so far stays.
  }
};

export const clearAll = (): void => {
  startNewSession();
  clearStorage();
  applyLogoutDefaults();
};

export const logout = async (): Promise<void> => {
  await clearNotificationSettings();
  await CustomNativeModule.resetJwt();
  const language = (await storage.get<string>('appLanguage')) ?? 'bng';
  clearAll();
  keep(StorageHelper.setAppLanguage(language === 'null' ? 'bng' : language));
  setTimeout(() => {
    if (navigation.currentScene() !== 'Login') navigation.reset('Login');
  }, delayBeforeLogin);
};

/** What another version has stored may not fit this one, so its session ends. True when it did. */
export const endSessionOfOtherVersion = async (): Promise<boolean> => {
  const isOther = String(await storage.get('currversion')) !== runningVersionCode;
  if (isOther) await logout();
  keep(StorageHelper.storeCurrentVersion(runningVersionCode));
  return isOther;
};

road.renewToken = renewJwt;
road.loadOwner = getUserInfo;
road.endSession = () => {
  logout().catch((error) => console.warn('Could not end the session:', error));
};
