import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import { Screen, type StandardState, standardDialogs } from '#/base/Screen';
import { commonStyle } from '#/components/styles/commonStyle';
import { H5 } from '#/components/typography/Typography';
import type { FbEventKey } from '#/foundation/analytics/FbEventTable';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { printDateMonthYearStandard } from '#/foundation/dates';
import { i18n, type TextKey } from '#/foundation/i18n';
import { type DatedRow, datedRow, withPage } from '../history/datedRows';
import { HistoryPage } from '../history/HistoryPage';
import { PaymentService, type payableLedgers } from './PaymentService';
import type { PayableHistoryItem } from './payableRecords';

type Rows = readonly DatedRow<PayableHistoryItem>[];

export interface PayableLedgerState extends StandardState {
  rows: Rows;
  hasMore: boolean;
  isLoadMore: boolean;
}
export const payableLedgerState: PayableLedgerState = {
  ...standardDialogs,
  modalLoadingVisibility: true,
  rows: [],
  hasMore: false,
  isLoadMore: false,
};

const dateOf = ({ createdOn }: PayableHistoryItem) => createdOn;
const nameOf = ({ createdOn, title, type, amount }: PayableHistoryItem) =>
  [createdOn, title, type, amount].join();

/** An older ledger: its balance on top, and its history page by page. */
export abstract class PayableLedgerBase<Props = {}, State = {}> extends Screen<
  Props,
  PayableLedgerState & State
> {
  protected abstract ledger: keyof typeof payableLedgers;
  protected abstract title: TextKey;
  protected abstract event: FbEventKey;
  protected abstract renderItem: (item: PayableHistoryItem) => ReactElement | null;
  protected abstract renderBalance(): ReactNode;
  protected renderOver(): ReactNode {
    return null;
  }
  protected payments = new PaymentService(this, 'Payment');
  /** what has come since the load began */
  private history: Rows = [];

  componentDidMount() {
    FB_EVENT(this.event);
    this.load();
  }
  private load() {
    this.history = [];
    void this.loadPage();
    void this.payments.ownerBalanceWithCreditLimit();
  }
  protected refreshPage = () => this.load();
  responseOfOwnerBalanceWithCreditLimit() {
    this.forceUpdate();
  }

  private change(state: Partial<PayableLedgerState>) {
    this.setState(state as PayableLedgerState & State);
  }
  private loadPage = async () => {
    const answer = await this.payments.getPayableHistory(this.ledger, this.history);
    if (!answer && !this.closed) this.change({ isLoadMore: false });
  };
  responseOfPayableHistory(items: PayableHistoryItem[], after: unknown) {
    if (after !== this.history) return;
    this.history = withPage(this.history, items, dateOf, nameOf);
    this.change({ rows: this.history, hasMore: items.length > 0, isLoadMore: false });
    this.hideModalLoading();
  }
  private loadMore = () => {
    const { hasMore, isLoadMore } = this.state;
    if (!hasMore || isLoadMore) return;
    this.change({ isLoadMore: true });
    void this.loadPage();
  };

  private renderRow = datedRow(
    (item: PayableHistoryItem) => this.renderItem(item),
    (date) => printDateMonthYearStandard(date),
  );

  render() {
    const { rows, hasMore, isLoadMore, modalLoadingVisibility } = this.state;
    return (
      <HistoryPage
        title={this.title}
        onBack={this.menuBackPress}
        onPressRefresh={this.refreshPage}
        rows={rows}
        renderRow={this.renderRow}
        header={this.renderBalance()}
        empty={
          !modalLoadingVisibility && (
            <View style={commonStyle.centerView}>
              <H5 textTitle={i18n('ZADivGet_NoTransaction')} />
            </View>
          )
        }
        hasMore={hasMore}
        isLoadMore={isLoadMore}
        onNearEnd={this.loadMore}
      >
        {this.renderOver()}
        {this.renderStandardDialogs()}
      </HistoryPage>
    );
  }
}
