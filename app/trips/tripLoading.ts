import type { AdditionalServiceRecord } from '#/components/services/AdditionalServices';
import type { AllDayRentOption } from './tripRecords';

/** A round trip is a service for the back end, but shown and paid apart from the others. */
export const splitAdditionalServices = (answer: AdditionalServiceRecord[]) => {
  // `localeCompare` would first load a language's rules, which takes a cheap phone longer than all the rest.
  const order = (service: AdditionalServiceRecord) => String(service.reflection_to_shipper ?? '');
  const services = [...answer].sort(
    (a, b) => Number(order(a) < order(b)) - Number(order(a) > order(b)),
  );
  const roundTrip = services.find(({ service_type }) => service_type === 'Round Trip');
  return {
    additionalServiceList: services.filter(({ service_type }) => service_type !== 'Round Trip'),
    roundTripServiceRate: Number(roundTrip?.service_rate) || 0,
    heavyGoods: services.some(({ service_type }) => service_type === 'Heavy Goods'),
  };
};

export const allDayRentName = (answer: AllDayRentOption[]): string =>
  (answer[0]?.rent_option_name_bng ?? '').replace(' - ', '/');
