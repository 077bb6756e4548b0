import { printDateMonthYearStandard } from '#/foundation/dates';
import { i18n } from '#/foundation/i18n';
import { loadOwner } from '#/foundation/loadOwner';
import { getNumbersFromString } from '#/foundation/numbers';
import { currentOwner } from '#/foundation/owner';
import type { Id } from '#/foundation/records';
import { DocumentScreen, momentOfDownload } from './documents/DocumentScreen';
import { ownerPaymentReceipt, type ReceiptTemplateData } from './documents/documents';
import { receiptOwnerPaymentHtml } from './ReceiptHtmlTemplates';

interface Props {
  /** a payment in the company's ledger, with the sums that the payment history works out */
  item: {
    receipt_no?: string;
    create_date?: string;
    paymentMethod?: string;
    /** what was due before */
    total?: number;
    amount?: Id | null;
    /** what is still owed, as a negative number, or paid in advance */
    remaining?: number;
  };
}

/** What the owner has paid to the company. */
export class MoneyReceipt extends DocumentScreen<Props> {
  protected title = 'MoneyReceipt' as const;

  componentDidMount() {
    super.componentDidMount();
    // A notification may have led to the ledger before anything has asked who he is.
    if (currentOwner()) return;
    loadOwner().then(
      () => this.closed || this.forceUpdate(),
      () => undefined,
    );
  }

  private data(): ReceiptTemplateData {
    const { receipt_no, create_date, paymentMethod, total, amount, remaining } = this.props.item;
    const owner = currentOwner();
    return {
      invoiceNo: getNumbersFromString(receipt_no),
      invoiceGeneratedDate: printDateMonthYearStandard(create_date),
      invoiceGeneratedDateDetails: momentOfDownload(),
      paidBy: owner?.name,
      ownerId: getNumbersFromString(owner?.user_details_id),
      paymentMethod: paymentMethod || null,
      serviceCharge: getNumbersFromString(total),
      paidAmount: getNumbersFromString(amount),
      remaining: getNumbersFromString(remaining && Math.abs(remaining)),
      remainingText: Number(remaining) > 0 ? 'অগ্রিম পেমেন্ট' : 'অবশিষ্ট',
    };
  }

  protected shown = () => ownerPaymentReceipt(this.data(), i18n('IT_Enable_Service_Charge'));
  protected file = () => ({
    fileName: this.props.item.receipt_no ?? this.title,
    html: receiptOwnerPaymentHtml(this.data()),
  });
}
