export * from '#/components/cards/ActionCards';
export { CardPreviousTransaction } from '#/components/cards/CardPreviousTransaction';
export * from '#/components/cards/GeneralCards';
export * from '#/components/cards/SlotTiles';
export * from '#/components/cards/TripCards';
export {
  CardGpsCurrentPackage,
  CardGpsPackages,
  CardSmallGpsPackage,
} from '#/gpshistory/packages/packageCards';
export { CardNotification } from '#/shell/notifications/CardNotification';
export { CardTruckDocumentsAllTypes } from '#/trucks/CardTruckDocumentsAllTypes';
export { CardTruckDocumentsImageUpload } from '#/trucks/CardTruckDocumentsImageUpload';
export { CardNewDriverAddDetails, CardNewTruckAddDetails } from '#/trucks/NewEntryCards';
export {
  CardTruckDocumentsAlertIncomplete,
  CardTruckDocumentsAlertSuccessful,
} from '#/trucks/TruckDocumentAlerts';
export * from '#/trucks/TruckDocumentShowcase';
export {
  CardPaymentQvCreditPay,
  CardPaymentQvGetZaDiv,
  CardPaymentQvSettlement,
} from '#/wallet/older/TransactionCards';
