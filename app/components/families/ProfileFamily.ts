export { ProfileExample, ShipperProfileHeader as Profile } from '../chips/Chips';
