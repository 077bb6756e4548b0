import { currentOwner } from '#/foundation/owner';
import { type ApiResult, isSuccess } from '#/foundation/records';
import type { TripDetailsScreen } from './TripDetailsBase';

/**
 * Why the owner may not take a trip: he owes too much, the bidding is over, he or his account is
 * banned, or the trip is somebody else's by now.
 */
type Refusal = 'balance' | 'ended' | 'tripBan' | 'accountBan' | 'gone';

/** What the answers of one family say by which sign; the first that fits counts. */
export type Signs = [Refusal, (answer: ApiResult) => boolean][];

const endedTexts = [
  'request is not bidding_on_going anymore.',
  'Request is not bidding_on_going anymore.',
  'Bid amount is not update eligible',
];
export const saysEnded = ({ error, errorMessage }: ApiResult) =>
  [error, errorMessage].some((text) => endedTexts.includes(text));
export const sign =
  (field: string, ...codes: (string | number)[]) =>
  (answer: ApiResult) =>
    codes.some((code) => String(code) === String(answer[field]));

export const corporateSigns: Signs = [
  ['balance', sign('error_code', 'B13040')],
  ['ended', saysEnded],
  ['tripBan', sign('error_code', 3002)],
];
export const marketplaceSigns: Signs = [
  ...corporateSigns,
  ['accountBan', sign('error_code', 3109)],
  ['gone', sign('error_code', 26020, 26021, 26022, 26041)],
];

export const refusalOf = (
  answer: ApiResult | null,
  signs = marketplaceSigns,
): Refusal | undefined => signs.find(([, fits]) => answer && fits(answer))?.[0];

/**
 * Whether the back end has done what was asked: it says so, or names what has come of it in the
 * field `result`; where it names nothing, it is enough that it doesn't complain. Whatever else it
 * answers is no success.
 */
export const isDone = (answer: ApiResult | null, result?: string): answer is ApiResult => {
  if (!answer || refusalOf(answer)) return false;
  if (answer.qv_status !== undefined) return isSuccess(answer.qv_status);
  const isNamed = !result || !!answer[result];
  return isNamed && !answer.error_code && !answer.error && !answer.errorMessage;
};

/** Known before anything is asked: this owner takes no trips for now. */
export const isTripBanned = (): boolean =>
  ['1', 'true'].includes(String(currentOwner()?.is_trip_banned));

/** What he owes, as each family calls it. */
const debtIn = (answer: ApiResult) =>
  answer.ownerCreditBalance ?? answer.owner_credit_balance ?? answer.overdue_balance;

/** Opens the dialog that tells the owner why; an answer that says nothing opens the error dialog. */
export const showRefusal = (screen: TripDetailsScreen, answer: ApiResult, signs?: Signs): void => {
  const refusal = refusalOf(answer, signs);
  if (refusal === 'balance')
    screen.change({ notEnoughBalance: true, creditAmount: debtIn(answer) });
  else if (refusal === 'ended' || refusal === 'gone') screen.change({ cancelled: true });
  else if (refusal === 'tripBan') screen.change({ modalTripBanVisibility: true });
  else if (refusal === 'accountBan') {
    screen.change({ modalUserBanVisibility: true, banTillDate: answer.banTill });
  } else screen.checkErrorNetOrApi();
};
