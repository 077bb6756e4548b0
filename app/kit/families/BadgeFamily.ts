export * from '#/components/badges/Badges';
export { Counter } from '#/components/badges/Counter';
export { Badges } from '#/components/Showcases';
