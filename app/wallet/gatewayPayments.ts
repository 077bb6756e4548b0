import { alterMovement, type Movement, Movements } from '#/base/movements';
import type { Screen } from '#/base/Screen';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { showAlert } from '#/platform/alert';
import { showToast } from '#/platform/toast';

/** Whether a gateway still takes money there can't be told for longer. */
const timeOfPage = 15 * 60_000;

/** The gateway has taken the money. */
export const confirmPaid = (id?: string) => alterMovement(id, (one) => ({ ...one, isPaid: true }));
/** Its page has done what it can; what it said of a failure, the books may know better. */
export const closePage = (id?: string) => alterMovement(id, ({ page, ...one }) => one);

/**
 * Payments on the page of a gateway, which an owner may leave at any moment. Only the page and the
 * books tell whether he has paid.
 */
export class GatewayPayments<What, Books, End> extends Movements<What, Books, End> {
  /** Whether two would pay for the same. */
  protected touches(_one: What, _other: What) {
    return true;
  }
  /** Whether the page of an open one will do for what is paid now. */
  protected serves(open: What, what: What) {
    return JSON.stringify(open) === JSON.stringify(what);
  }
  protected holdsUp(open: Movement<What, Books, End>, what: What) {
    if (!this.serves(open.what, what)) return false;
    return this.isInHand(open) || (!!open.page?.url && this.isRecent(open));
  }
  private isRecent = ({ begunAt }: Movement) => Date.now() - begunAt < timeOfPage;
  /** He may have paid a moment ago, though neither its page nor the books have said so. */
  private mayHavePaid(what: What) {
    return (one: Movement<What, Books, End>) =>
      !!one.page &&
      !one.isPaid &&
      !this.isInHand(one) &&
      this.isRecent(one) &&
      this.touches(one.what, what) &&
      !this.holdsUp(one, what);
  }

  /** It takes the place of those that were left unpaid: the books show each payment only once. */
  async begin(
    what: What,
    send: (begun: Movement<What, Books, End>) => Promise<End | null | undefined>,
  ) {
    const unclear = (await this.open()).find(this.mayHavePaid(what));
    if (unclear) {
      // Only he can tell. Whoever presses again has looked.
      await closePage(unclear.id);
      showAlert(i18n('Payment_On_Its_Way'));
      return undefined;
    }
    let hasBegun = false;
    const left = await super.begin(what, async (begun) => {
      hasBegun = true;
      const end = await send(begun);
      const isLeft = (one: Movement<What, Books, End>) =>
        !one.isPaid && !this.isInHand(one) && this.touches(one.what, what);
      if (end !== null) {
        for (const { id } of (await this.open()).filter(isLeft))
          await alterMovement(id, () => null);
      }
      return end;
    });
    if (!left && !hasBegun) showToast(i18n('No_Room_On_Phone'));
    return left;
  }

  /** Those that are paid, and that the books don't have yet. */
  async late() {
    return (await this.open()).filter(({ isPaid }) => isPaid);
  }

  /**
   * Begins a payment and opens its page. Who has left that a moment ago sees it once more before
   * another payment begins: a gateway takes the money of each one once, and says so if it has.
   */
  async pay(
    what: What,
    screen: Screen<any, any>,
    fromPage: string,
    askForPage: () => Promise<{ url: string } | undefined>,
  ) {
    const show = (movement: string, page: { url: string }) => {
      if (!screen.closed && screen.isInFront()) {
        navigation.push('SslCommercePanel', { ...page, fromPage, movement });
      }
    };
    const left = await this.begin(what, async ({ id }) => {
      const page = await askForPage();
      if (!page) return null;
      await alterMovement(id, (one) => ({ ...one, page }));
      show(id, page);
      return undefined;
    });
    const url = left?.page?.url;
    if (left && url) {
      await closePage(left.id);
      show(left.id, { url });
    }
  }
}
