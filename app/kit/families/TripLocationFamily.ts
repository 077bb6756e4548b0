export { TripLocationLarge, TripLocationShort } from '#/components/triproute/TripRoute';
