import { AppEventBus } from '#/platform/AppEventBus';
import { ApiClient } from './api/ApiClient';
import { ask, Refusal } from './api/ask';
import { globalState } from './globalState';
import type { UserInformation } from './records';
import { currentSession, logout } from './session';

const endpoint = 'userInfoFromJwt';

const load = async (): Promise<UserInformation> => {
  try {
    const [record] = await ask<UserInformation[]>({
      send: () => ApiClient.authenticationPostFunction(endpoint),
      accept: (answer) => Array.isArray(answer) && !!answer[0]?.user_id,
    });
    globalState.globalUserInformation = record;
    AppEventBus.emit('ownerLoaded', record);
    return record;
  } catch (error) {
    const isNobody = error instanceof Refusal && error.answer?.error === 'login error empty';
    if (!isNobody) throw error;
    void logout();
    throw new Error(globalState.globalAutoLogoutError);
  }
};

let loading: { session: number; record: Promise<UserInformation> } | undefined;

/** Loads the record anew; who asks meanwhile gets the same. "ownerLoaded" tells everybody else. */
export const loadOwner = (): Promise<UserInformation> => {
  const session = currentSession();
  if (loading?.session !== session) {
    const record = load().finally(() => {
      if (loading?.record === record) loading = undefined;
    });
    loading = { session, record };
  }
  return loading.record;
};

/** What a service's `run` needs to load it. */
export const ownerRecord = { endpoint, load: loadOwner };
