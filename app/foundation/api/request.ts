import { AppEventBus } from '#/platform/AppEventBus';
import { globalState } from '../globalState';
import { getApiHeaders, type HeaderBuilder, type HeaderSet } from './headers';
import { reports } from './reports';

export interface Request {
  method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  url: string;
  /** null for a request without headers */
  headers?: HeaderBuilder | null;
  contentType?: string;
  extraHeaders?: HeaderSet;
  /** a form goes out as it is, anything else as JSON */
  body?: unknown;
  timeout?: number;
  /** false: nobody's request, with neither renewal check nor test of the status */
  screened?: boolean;
}

/** What a request sets going elsewhere; those who do it (session, analytics) send requests themselves. */
export const road = {
  renewToken: () => {},
  endSession: () => {},
  /** What a time stamp has to wait for. */
  followClock: (): Promise<unknown> | undefined => undefined,
  reportNotFound: (_url: string) => {},
  /** Changes when an owner is signed out: what was asked for before belongs to nobody any more. */
  session: 0,
};

/** A whole number with more digits than a JavaScript number holds, written into the JSON as it is. */
export class WholeNumber {
  constructor(readonly digits: string) {
    if (!/^\d+$/.test(digits)) throw new Error('Not a whole number');
  }
  toJSON() {
    return `\u0000${this.digits.replace(/^0+(?=\d)/, '')}`;
  }
}
const toJson = (payload: unknown) => JSON.stringify(payload)?.replace(/"\\u0000(\d+)"/g, '$1');

const minute = 60000;

// A report sets nothing going that reports itself, or the two would call each other without end:
// the renewal of a token, the search for a newer version, the word that an address is missing.
const isReport = (url: string) => url.includes('/qv_analytics/');
const isUpdateReport = (url: string) =>
  /\/(insertAppPopUpCollection|insertAppForceUpdateCollection)$/.test(url);

const screen = (response: Response): Response => {
  const status = Number(response.status);
  if (status === 455) {
    road.endSession();
    throw new Error(globalState.globalAutoLogoutError);
  }
  if (globalState.globalAuthorizationStatus.includes(status) && !isReport(response.url)) {
    road.renewToken();
  }
  if (status === 404 && !response.url.includes('getLatestAppVersion')) {
    if (!isUpdateReport(response.url)) AppEventBus.emit('checkAppUpdateNeeded', true);
    if (!isReport(response.url)) road.reportNotFound(response.url);
  }
  return response;
};

/** An answer that has begun is not yet there: the rest of its body may never come. */
const whenRead = (response: Response, done: () => void, check: () => void) => {
  for (const form of ['json', 'text'] as const) {
    const read = response[form]?.bind(response);
    if (!read) continue;
    response[form] = async () => {
      const body = await read().finally(done);
      check();
      return body;
    };
  }
};

const send = async ({
  method,
  url,
  headers = getApiHeaders,
  contentType,
  extraHeaders,
  body,
  timeout,
  screened = true,
}: Request): Promise<Response> => {
  const { session } = road;
  const dropIfLeft = () => {
    if (screened && session !== road.session) throw new Error(globalState.globalAutoLogoutError);
  };
  if (screened && !isReport(url)) road.renewToken();
  const isForm = body instanceof FormData;
  const sent = isForm || body === undefined ? (body as BodyInit | undefined) : toJson(body);
  const clock = headers && road.followClock();
  if (clock) await clock;
  const headerSet = headers && { ...(await headers(contentType)), ...extraHeaders };
  // The boundary belongs to the content type of a form, and only the sender of the form knows it.
  if (isForm && headerSet) delete headerSet['Content-Type'];
  if (!isReport(url)) dropIfLeft();

  const abort = new AbortController();
  let timer: ReturnType<typeof setTimeout>;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new Error('Timeout'));
      abort.abort();
    }, timeout || minute);
  });
  // Without stored cookies, which would replace the header of that name.
  const answer = fetch(url, {
    method,
    headers: headerSet ?? undefined,
    body: sent,
    credentials: 'omit',
    signal: abort.signal,
  });
  const response = await Promise.race([answer, tooLate]).catch((error) => {
    clearTimeout(timer);
    throw error;
  });
  whenRead(response, () => clearTimeout(timer), dropIfLeft);
  dropIfLeft();
  return screened ? screen(response) : response;
};

export const request = (asked: Request): Promise<Response> =>
  isReport(asked.url) ? reports.inTurn(() => send(asked)) : send(asked);
