export * from '../badges/Badges';
