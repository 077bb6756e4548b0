import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen, type StandardState, standardDialogs } from '#/base/Screen';
import { LongList } from '#/components/lists/LongList';
import { commonStyle } from '#/components/styles/commonStyle';
import { globalState } from '#/foundation/globalState';
import { i18n, type TextKey } from '#/foundation/i18n';
import { WalletBar } from '../WalletBar';
import { type DatedRow, keyOf, withPage } from './datedRows';

export interface HistoryState<Item> extends StandardState {
  /** none until the first page has come */
  rows?: readonly DatedRow<Item>[];
  /** There may be another page after the last one. */
  hasMore: boolean;
  loadingMore: boolean;
}

export const historyState = {
  ...standardDialogs,
  modalLoadingVisibility: true,
  hasMore: false,
  loadingMore: false,
};

const none: readonly never[] = [];

/** A ledger: its balance, and below it, page by page, what has happened there. */
export abstract class HistoryBase<Item, Props = {}, State = {}> extends Screen<
  Props,
  HistoryState<Item> & State
> {
  protected abstract title: TextKey;
  /** All that the screen shows besides the history. */
  protected abstract loadBalance(): Promise<unknown>;
  /** Hands the page that follows `historyData` to `addPage`; resolves with nothing when it fails. */
  protected abstract askForPage(): Promise<unknown>;
  protected abstract dateOf: (item: Item) => string | undefined;
  /** what tells one row from the others */
  protected abstract nameOf: (item: Item) => unknown;
  protected abstract renderRow: (row: DatedRow<Item>) => ReactElement;
  protected abstract renderBalance(): ReactNode;
  protected renderEmpty(): ReactNode {
    return null;
  }
  /** sheets, and what floats over the end of the list */
  protected renderOver(): ReactNode {
    return null;
  }
  protected isCovered = () => false;

  /** What has come since the load began. Older rows stay on the screen until then. */
  historyData: readonly DatedRow<Item>[] = [];
  private isLoadingPage = false;
  /** Ends with the balance that was asked for last. */
  protected balanceLoad?: Promise<unknown>;

  private change(state: Partial<HistoryState<Item>>) {
    this.setState(state as HistoryState<Item> & State);
  }

  /** From the newest row on, under the eyes of the owner. */
  protected load() {
    this.historyData = [];
    this.balanceLoad = this.loadBalance();
    void this.loadPage();
  }

  /** What is there stays until the new rows have come, or haven't. */
  protected refreshPage = () => {
    this.showModalLoading();
    this.load();
  };

  private async loadPage() {
    const after = this.historyData;
    this.isLoadingPage = true;
    const page = await this.askForPage();
    if (page || this.closed || after !== this.historyData) return;
    this.isLoadingPage = false;
    this.change({ loadingMore: false });
  }
  protected addPage(items: Item[], hasMore: boolean) {
    this.historyData = withPage(this.historyData, items, this.dateOf, this.nameOf);
    this.isLoadingPage = false;
    this.change({ rows: this.historyData, hasMore, loadingMore: false });
  }
  private async loadMore() {
    if (this.isLoadingPage) return;
    this.change({ loadingMore: true });
    await this.loadPage();
  }
  protected onNearEnd() {
    void this.loadMore();
  }

  render() {
    const { rows, hasMore, loadingMore } = this.state;
    return (
      <View style={commonStyle.pageView}>
        <WalletBar
          title={i18n(this.title)}
          onBack={this.menuBackPress}
          action={i18n('refresh_button')}
          onAction={this.refreshPage}
        />
        <LongList
          keyOf={keyOf}
          drawnFrom={globalState.lan}
          rows={rows ?? none}
          renderRow={this.renderRow}
          header={this.renderBalance()}
          empty={rows && this.renderEmpty()}
          hasMore={hasMore}
          isLoadMore={loadingMore}
          onNearEnd={() => this.onNearEnd()}
          contentStyle={this.isCovered() && styles.covered}
        />
        {this.renderOver()}
        {this.renderStandardDialogs()}
      </View>
    );
  }
}

const styles = StyleSheet.create({ covered: { paddingBottom: 88 } });
