export const ModalPriceRangeTrip = (_: any) => null;
