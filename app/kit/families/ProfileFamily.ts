export { ShipperProfileHeader as Profile } from '#/components/chips/Chips';
export { ProfileExample } from '#/components/Showcases';
