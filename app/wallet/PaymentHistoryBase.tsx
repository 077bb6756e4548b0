import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type {
  BalanceService,
  LedgerAccountType,
  TransactionHistoryItem,
  TransactionHistoryPage,
} from '#/base/BalanceService';
import { Screen, type StandardState, standardDialogs } from '#/base/Screen';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { printDateMonthYearStandard, readDateTime, writeDateTime } from '#/foundation/dates';
import { i18n, type TextKey } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { isRecord } from '#/foundation/Service';
import { type DatedRow, datedRow, withPage } from './history/datedRows';
import { HistoryPage } from './history/HistoryPage';
import {
  describeTransaction,
  getTransactionTypeToShowReason,
  receiptOf,
} from './history/ledgerRows';
import { PaymentHistoryListItem } from './history/PaymentHistoryListItem';

type Row = DatedRow<TransactionHistoryItem>;

export interface HistoryState extends StandardState {
  rows: readonly Row[];
  /** Only a page that says where the next one begins may have another one after it. */
  hasMore: boolean;
  loadingMore: boolean;
}

export const historyState: HistoryState = {
  ...standardDialogs,
  modalLoadingVisibility: true,
  rows: [],
  hasMore: false,
  loadingMore: false,
};

/** On the phone's clock. */
const dated = (item: TransactionHistoryItem): TransactionHistoryItem => {
  const date = readDateTime(item.create_date);
  return { ...item, create_date: date ? writeDateTime(date) : undefined };
};
const dateOf = ({ create_date }: TransactionHistoryItem) => create_date;
const nameOf = (item: TransactionHistoryItem) =>
  [item.create_date, item.transaction_type, item.reason, item.current_balance].join();
const writeDay = (date: string) => printDateMonthYearStandard(date, false, true);

/** The history of one ledger. Its screens say which, what they load, and what is not in the list. */
export abstract class PaymentHistoryBase<Props = {}, State = {}> extends Screen<
  Props,
  HistoryState & State
> {
  abstract paymentHistoryOf: LedgerAccountType;
  protected abstract title: TextKey;
  protected abstract balances: BalanceService;
  /** All that the screen shows; the first page of the history is a part of it. */
  protected abstract getData(): void;
  protected abstract renderCards(): ReactNode;
  /** sheets, and what floats over the end of the list */
  protected abstract renderOver(): ReactNode;
  protected isCovered = () => false;

  offsetQv = 0;
  offsetSettlement = 0;
  /** What has come since the load began. Older rows stay on the screen until then. */
  historyData: readonly Row[] = [];
  private isLoadingMore = false;

  private change(state: Partial<HistoryState>) {
    this.setState(state as HistoryState & State);
  }

  setBalance() {
    this.forceUpdate();
  }

  protected async getHistoryData() {
    this.isLoadingMore = true;
    const page = await this.balances.getPaymentHistory();
    if (page || this.closed) return;
    this.isLoadingMore = false;
    this.change({ loadingMore: false });
  }
  private loadMoreData = () => {
    if (this.isLoadingMore) return;
    this.change({ loadingMore: true });
    void this.getHistoryData();
  };
  setPaymentHistory(page: TransactionHistoryPage, after: unknown) {
    if (after !== this.historyData) return;
    const { transaction_history: history } = page;
    const items = Array.isArray(history) ? history.filter(isRecord).map(dated) : [];
    this.offsetQv = page.qv_transaction_offset || 0;
    this.offsetSettlement = page.settlement_offset || 0;
    this.historyData = withPage(this.historyData, items, dateOf, nameOf);
    this.isLoadingMore = false;
    this.change({
      rows: this.historyData,
      hasMore: items.length > 0 && (this.offsetQv > 0 || this.offsetSettlement > 0),
      loadingMore: false,
    });
    this.after(500, this.hideModalLoading);
  }

  /** Loads everything again under the eyes of the owner. */
  protected refreshData = () => {
    this.offsetQv = 0;
    this.offsetSettlement = 0;
    this.historyData = [];
    this.getData();
  };
  protected refreshPage = () => {
    this.after(0, () => navigation.refresh({ key: Math.random() }));
  };

  private showTripPaymentBreakdown(historyItem: TransactionHistoryItem) {
    const isMarketplace = historyItem.request_prefix === 'M';
    navigation.push(isMarketplace ? 'PaymentBreakdownMarketplace' : 'PaymentBreakdownBrokerage', {
      historyItem,
    });
  }
  private showReceipt(item: TransactionHistoryItem) {
    FB_EVENT('Clicks on রিসিট দেখুন button');
    navigation.push('MoneyReceipt', { item: receiptOf(item) });
  }

  private renderItem = (item: TransactionHistoryItem) => {
    const { kind, ...texts } = describeTransaction(item, this.paymentHistoryOf);
    const isTrip = kind === 'LoadUnload';
    const hasReceipt =
      kind === 'DuePayment' && this.paymentHistoryOf === 'qorvan' && !!item.receipt_no;
    return (
      <PaymentHistoryListItem
        {...texts}
        date={item.create_date}
        currentBalance={item.current_balance}
        {...(isTrip && {
          reason: getTransactionTypeToShowReason(item),
          tripType: item.trip_type,
          isRefund: item.transaction_type === 'refund',
          onPressFullComponent: () => this.showTripPaymentBreakdown(item),
        })}
        {...(hasReceipt && {
          showReceiptButton: true,
          showReceiptButtonTitle: i18n('See_Receipt'),
          onPressBottomRight: () => this.showReceipt(item),
        })}
      />
    );
  };
  private renderRow = datedRow(this.renderItem, writeDay);

  render() {
    const { rows, hasMore, loadingMore } = this.state;
    return (
      <HistoryPage
        title={this.title}
        onBack={this.menuBackPress}
        onPressRefresh={this.refreshPage}
        rows={rows}
        renderRow={this.renderRow}
        header={this.renderCards()}
        hasMore={hasMore}
        isLoadMore={loadingMore}
        onNearEnd={this.loadMoreData}
        contentStyle={this.isCovered() && styles.covered}
      >
        {this.renderOver()}
        {this.renderStandardDialogs()}
      </HistoryPage>
    );
  }
}

const styles = StyleSheet.create({ covered: { paddingBottom: 88 } });
