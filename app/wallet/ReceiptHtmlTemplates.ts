import { documentHtml } from './documents/documentHtml';
import {
  type GpsReceiptKind,
  gpsReceipt,
  ownerPaymentReceipt,
  type ReceiptTemplateData,
  tripInvoice,
} from './documents/documents';

export const tripInvoiceHtml = (data: ReceiptTemplateData) => documentHtml(tripInvoice(data));
export const receiptOwnerPaymentHtml = (data: ReceiptTemplateData) =>
  documentHtml(ownerPaymentReceipt(data));
export const receiptGpsHtml = (data: ReceiptTemplateData, kind: GpsReceiptKind) =>
  documentHtml(gpsReceipt(data, kind));
