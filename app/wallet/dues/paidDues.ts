import { globalState } from '#/foundation/globalState';
import { getQvGetOwnerGetAmount } from '#/foundation/numbers';
import { currentSession } from '#/foundation/session';

/** What he owes by the company's books, as they were last read. */
export const lastKnownDues = () =>
  getQvGetOwnerGetAmount(globalState.globalBalanceQv.balance).qvGet;

const timeToBook = 10 * 60_000;
let paid: { dues: number; at: number; session: number } | undefined;

/** The owner has paid. The company's books may hear of it later than he does. */
export const rememberPaidDues = () => {
  paid = { dues: lastKnownDues(), at: performance.now(), session: currentSession() };
};

/** Whether these dues are what he has just paid; other dues say that the payment has been booked. */
export const areJustPaid = (dues: number) => {
  const isSame = paid?.session === currentSession() && paid.dues === dues;
  if (!isSame || performance.now() - paid!.at > timeToBook) paid = undefined;
  return !!paid;
};
