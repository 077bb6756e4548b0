export * from '../cards/ActionCards';
export { CardPreviousTransaction } from '../cards/CardPreviousTransaction';
export * from '../cards/GeneralCards';
export * from '../cards/SlotTiles';
export * from '../cards/TripCards';
