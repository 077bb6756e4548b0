import type { Id, TripRecord } from '#/foundation/records';

type Bid = Record<string, any>;

interface Fields {
  /** of trip and bid */
  id: string;
  tripStatus: string;
  bidStatus: string;
  amount: string;
}
const marketplace: Fields = {
  id: 'request_id',
  tripStatus: 'status',
  bidStatus: 'bid_status',
  amount: 'owner_rate',
};
/** What each kind of trip calls its id, its state, and the state and amount of a bid on it. */
const fieldsOf = {
  marketplace,
  houseShifting: marketplace,
  corporate: {
    id: 'request_id',
    tripStatus: 'request_status',
    bidStatus: 'saas_bid_status',
    amount: 'bid_price',
  },
  vendor: {
    id: 'order_id',
    tripStatus: 'order_status',
    bidStatus: 'order_bid_status',
    amount: 'bid_per_truck',
  },
};

/** The owner's bids on the trips of one list. */
export class OwnBids {
  all: Bid[] = [];
  private byTrip = new Map<string, Bid>();
  private fields: Fields;
  private sifted?: { from: TripRecord[]; open: TripRecord[] };

  constructor(kind: keyof typeof fieldsOf) {
    this.fields = fieldsOf[kind];
  }

  replace(bids: unknown) {
    this.all = Array.isArray(bids) ? bids : [];
    this.byTrip = new Map(this.all.toReversed().map((bid) => [String(bid[this.fields.id]), bid]));
    this.sifted = undefined;
  }

  getBidAmount = (id: Id | undefined): Bid | undefined => this.byTrip.get(String(id));
  alreadyBid = (id: Id | undefined): Id => this.getBidAmount(id)?.[this.fields.amount] ?? '0';
  checkBidStatus = (id: Id | undefined) => {
    const bid = this.getBidAmount(id);
    return !bid || bid[this.fields.bidStatus] === 'new' ? 'new' : 'cancel';
  };

  /** Without those that go on without the owner, since his bid on them has ended. */
  tripsStillOpen(trips: TripRecord[]): TripRecord[] {
    if (this.sifted?.from !== trips) {
      const { id, tripStatus } = this.fields;
      const open = trips.filter(
        (trip) =>
          trip[tripStatus] !== 'bidding_on_going' || this.checkBidStatus(trip[id]) === 'new',
      );
      this.sifted = { from: trips, open };
    }
    return this.sifted.open;
  }
}
