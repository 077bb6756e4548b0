import { ownerId } from '#/foundation/owner';
import { storage } from '#/foundation/storage';
import type { GpsTrackerService } from '#/gps/GpsTrackerService';
import { type GpsSubscriptionPurchase, purchasesIn } from './receipts';

interface BegunPayment {
  owner: string;
  truckIds: string[];
  /** The invoices that the first truck had before: a payment gives each of the trucks a new one. */
  invoices: string[];
  begunAt: number;
}

const key = 'begunPackagePayments';
/** No gateway takes longer; what is new after that was paid in another way. */
const timeToSettle = 7 * 24 * 60 * 60 * 1000;
const openOnes = (begun: BegunPayment[] | null) =>
  (begun ?? []).filter(({ begunAt }) => Date.now() - begunAt < timeToSettle);

/**
 * What was bought for some trucks without a word to the owner. A payment can go through on a page
 * whose end nobody sees: it was closed, or the application was. So the phone remembers the payments
 * that were begun, and nobody pays for their trucks again before he knows what he has.
 */
export class UntoldPurchase {
  /** as it stood when the owner came to pay, who may do so in another window meanwhile */
  private atFirst?: BegunPayment;

  constructor(private readonly truckIds: string[]) {}

  private isForThem = ({ owner, truckIds }: BegunPayment) =>
    owner === String(ownerId()) && truckIds.some((truckId) => this.truckIds.includes(truckId));

  /** Null where nothing was bought; nothing where that can't be told. */
  async find(tracker: GpsTrackerService): Promise<GpsSubscriptionPurchase | null | undefined> {
    const remembered = await storage.get<BegunPayment[]>(key).catch(() => null);
    const begun = openOnes(remembered).filter(this.isForThem);
    if (this.atFirst) begun.push(this.atFirst);

    const [own] = this.truckIds;
    for (const truckId of new Set([...begun.map(({ truckIds }) => truckIds[0]), own])) {
      const answer = await tracker.getSubscriptionListByTruckId(truckId);
      if (!answer) return undefined;
      const paid = purchasesIn<GpsSubscriptionPurchase>(answer.purchase_history).filter(
        ({ payment_type }) => payment_type !== 'free',
      );
      const before = begun.filter(({ truckIds }) => truckIds[0] === truckId);
      const untold = paid.find(({ invoice_id }) =>
        before.some(({ invoices }) => !invoices.includes(String(invoice_id))),
      );
      if (untold) return untold;
      if (truckId !== own) continue;
      this.atFirst ??= {
        owner: String(ownerId()),
        truckIds: this.truckIds,
        invoices: paid.map(({ invoice_id }) => String(invoice_id)),
        begunAt: Date.now(),
      };
    }
    return null;
  }

  /** A payment begins, after `find` has found nothing. */
  begin() {
    return storage.update<BegunPayment[]>(key, (begun) =>
      openOnes(begun).concat(this.atFirst ?? []),
    );
  }

  /** The owner knows of it. */
  settle() {
    return storage.update<BegunPayment[]>(key, (begun) =>
      openOnes(begun).filter((payment) => !this.isForThem(payment)),
    );
  }
}
