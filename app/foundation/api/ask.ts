import { isAutomaticLogout } from '../errorRule';
import { globalState } from '../globalState';
import { freshToken, isJwtExpired, renewRefused } from '../session';

export interface Question {
  send: () => Promise<Response>;
  /** whether this is the answer that was asked for; `anything` where it is really free */
  accept: (answer: any) => boolean;
  /** It changes something, so it is never sent again by itself. */
  once?: boolean;
  reads?: 'json' | 'text';
}

export const anything = () => true;

/** An answer that is not the one asked for, with its body, as far as it had one. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly answer: any,
  ) {
    super(`Refused with ${status}`);
  }
}

const accepts = ({ accept }: Question, answer: unknown) => {
  try {
    return accept(answer);
  } catch {
    return false;
  }
};

let changes = 0;
/** Grows with whatever may have changed something: what was asked for before may not show it. */
export const changesMade = () => changes;

/**
 * The answer to one request; whatever is none is thrown. A refused token is renewed and the request
 * sent once more.
 */
export const ask = async <Answer = any>(question: Question): Promise<Answer> => {
  try {
    return await answerTo(question);
  } finally {
    if (question.once) changes += 1;
  }
};

const answerTo = async (question: Question) => {
  const { send, once, reads = 'json' } = question;
  if (once) await freshToken();
  const token = globalState.globalAccessToken;
  let response = await send();
  if (isJwtExpired(response)) {
    const renewal = renewRefused(token);
    // What may not be repeated gets through when the owner tries again.
    if (!once && (await renewal)) response = await send();
  }
  if (!response.ok || isJwtExpired(response)) {
    const answer = await response.json().catch((error) => {
      if (isAutomaticLogout(error)) throw error;
      return null;
    });
    throw new Refusal(response.status, answer);
  }
  const answer = await response[reads]();
  if (!accepts(question, answer)) throw new Refusal(response.status, answer);
  return answer;
};
