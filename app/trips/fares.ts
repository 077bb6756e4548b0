import { currentOwner } from '#/foundation/owner';
import type { Id, TripRecord } from '#/foundation/records';

type Amount = Id | null | undefined;

const isSet = (value: unknown) => value !== undefined && value !== null && value !== '';
const isCredit = ({ is_credit_trip }: TripRecord) => Number(is_credit_trip) === 1;

/** On a credit trip the company pays the owner, so its price is the one that counts. */
export const totalFare = (trip: TripRecord): Amount => {
  if (trip.trip_type !== 'express') return trip.owner_price;
  return isCredit(trip) ? trip.actual_price : trip.trip_price;
};

/** The way back belongs to the fare, not to the services. */
export const fareWithWayBack = (trip: TripRecord, roundTripRate: Amount): number => {
  const fare = Number(trip.trip_price_without_service);
  return fare ? fare + (Number(roundTripRate) || 0) : 0;
};
export const fareWithoutServices = (trip: TripRecord, roundTripRate: Amount = 0): Amount =>
  trip.trip_type !== 'express' || isCredit(trip)
    ? totalFare(trip)
    : fareWithWayBack(trip, roundTripRate);

/** Trips of companies are either bid for or, as these, booked at their price. */
export const isBooked = ({ tripType, trip_category }: TripRecord) =>
  tripType === 'sfp' && trip_category === 'corporate';

/** What we keep of a trip that we pass on from a company. */
export const brokerage = (trip: TripRecord): Amount => {
  if (trip.trip_category !== 'corporate') return trip.trip_commission;
  return trip.tripType === 'bidding' ? trip.bid_net_profit : trip.net_profit;
};
const netProfitOf = (trip: TripRecord): Amount => {
  if (trip.shipper_type !== 'sme_signed') return brokerage(trip);
  const isBidding = trip.tripType === 'bidding' || trip.trip_type === 'bidding';
  const own = isBidding ? trip.actual_rate : trip.actual_price;
  return Number(trip.trip_price) - Number(own ?? Number.NaN);
};

/** Customers who pay the owner himself get an invoice from him. */
export const hasInvoice = ({ is_credit_trip }: TripRecord) =>
  isSet(is_credit_trip) && Number(is_credit_trip) === 0;

const ownerOf = (trip: TripRecord) => {
  const user = currentOwner();
  return {
    responsiblePersonName: trip.owner_name || trip.owner_username || user?.name,
    responsiblePersonId: trip.owner_id,
    responsiblePersonPhone: trip.owner_phone || user?.phone,
  };
};

interface InvoiceDetails {
  netProfit?: Amount;
  /** who answers for the trip */
  person?: Partial<ReturnType<typeof ownerOf>>;
  [more: string]: unknown;
}
/** What the scene `Invoice` is opened with; `details` are what a kind of trip reckons in its own way. */
export const invoiceParams = (trip: TripRecord, details: InvoiceDetails = {}) => {
  const { netProfit = netProfitOf(trip), person = ownerOf(trip), ...more } = details;
  return {
    item: trip,
    netProfit: Math.max(0, Number(netProfit) || 0),
    renderResponsiblePersonInfoProps: person,
    ...more,
  };
};
