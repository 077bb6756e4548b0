import { currentOwner } from '#/foundation/owner';
import { type ApiResult, isSuccess } from '#/foundation/records';
import type { TripDetailsScreen } from './TripDetailsBase';

/**
 * Why the owner may not take a trip: he owes too much, the bidding is over, he or his account is
 * banned, or the trip is somebody else's by now.
 */
type Refusal = 'balance' | 'ended' | 'tripBan' | 'accountBan' | 'gone';

const endedTexts = [
  'request is not bidding_on_going anymore.',
  'Request is not bidding_on_going anymore.',
  'Bid amount is not update eligible',
];
const code =
  (...codes: string[]) =>
  ({ error_code }: ApiResult) =>
    codes.includes(String(error_code));

// An answer can carry several signs; the first that fits counts.
const signs: [Refusal, (answer: ApiResult) => boolean][] = [
  ['balance', code('B13040')],
  ['ended', ({ error, errorMessage }) => [error, errorMessage].some((t) => endedTexts.includes(t))],
  ['tripBan', code('3002')],
  ['accountBan', code('3109')],
  ['gone', code('26020', '26021', '26022', '26041')],
];

export const refusalOf = (answer: ApiResult | null): Refusal | undefined =>
  signs.find(([, fits]) => answer && fits(answer))?.[0];

/**
 * Whether the back end has done what was asked: it says so, or names what has come of it in the
 * field `result`. Whatever else it answers is no success.
 */
export const isDone = (answer: ApiResult | null, result: string): answer is ApiResult => {
  if (!answer || refusalOf(answer)) return false;
  if (answer.qv_status !== undefined) return isSuccess(answer.qv_status);
  return !!answer[result] && !answer.error_code && !answer.error && !answer.errorMessage;
};

/** Known before anything is asked: this owner takes no trips for now. */
export const isTripBanned = (): boolean => {
  const owner = currentOwner();
  return ['1', 'true'].includes(String(owner?.is_trip_banned));
};

/** Opens the dialog that tells the owner why; an answer that says nothing opens the error dialog. */
export const showRefusal = (screen: TripDetailsScreen, answer: ApiResult | null): void => {
  const refusal = refusalOf(answer);
  if (refusal === 'balance') {
    screen.change({ notEnoughBalance: true, creditAmount: answer?.ownerCreditBalance });
  } else if (refusal === 'ended' || refusal === 'gone') screen.change({ cancelled: true });
  else if (refusal === 'tripBan') screen.change({ modalTripBanVisibility: true });
  else if (refusal === 'accountBan') {
    screen.change({ modalUserBanVisibility: true, banTillDate: answer?.banTill });
  } else screen.checkErrorNetOrApi();
};
