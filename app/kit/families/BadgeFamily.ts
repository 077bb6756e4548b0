export * from '#/components/badges/Badges';
export { Badges } from '#/components/Showcases';
