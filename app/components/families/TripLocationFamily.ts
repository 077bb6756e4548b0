export { TripLocationLarge, TripLocationShort } from '../triproute/TripRoute';
