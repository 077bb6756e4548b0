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

export const fareWithoutServices = (trip: TripRecord, roundTripRate: Amount = 0): Amount => {
  if (trip.trip_type !== 'express' || isCredit(trip)) return totalFare(trip);
  const fare = Number(trip.trip_price_without_service);
  return fare ? fare + (Number(roundTripRate) || 0) : 0;
};

const netProfit = (trip: TripRecord) => {
  const isBidding = trip.tripType === 'bidding';
  if (trip.shipper_type === 'sme_signed') {
    const own = isBidding || trip.trip_type === 'bidding' ? trip.actual_rate : trip.actual_price;
    return Number(trip.trip_price) - Number(own ?? Number.NaN);
  }
  if (trip.trip_category === 'corporate') return isBidding ? trip.bid_net_profit : trip.net_profit;
  return trip.trip_commission;
};

/** Customers who pay the owner himself get an invoice from him. */
export const hasInvoice = ({ is_credit_trip }: TripRecord) =>
  isSet(is_credit_trip) && Number(is_credit_trip) === 0;

/** What the scene `Invoice` is opened with. */
export const invoiceParams = (trip: TripRecord) => {
  const user = currentOwner();
  return {
    item: trip,
    netProfit: Math.max(0, Number(netProfit(trip)) || 0),
    renderResponsiblePersonInfoProps: {
      responsiblePersonName: trip.owner_name || trip.owner_username || user?.name,
      responsiblePersonId: trip.owner_id,
      responsiblePersonPhone: trip.owner_phone || user?.phone,
    },
  };
};
