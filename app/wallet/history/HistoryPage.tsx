import type { ReactNode } from 'react';
import { View } from 'react-native';
import { LongList, type LongListProps } from '#/components/lists/LongList';
import { commonStyle } from '#/components/styles/commonStyle';
import { globalState } from '#/foundation/globalState';
import { i18n, type TextKey } from '#/foundation/i18n';
import { WalletBar } from '../WalletBar';
import { type DatedRow, keyOf } from './datedRows';

interface Props<Item> extends Omit<LongListProps<DatedRow<Item>>, 'keyOf' | 'drawnFrom'> {
  title: TextKey;
  onBack: () => void;
  onPressRefresh: () => void;
  /** what lies over the list */
  children: ReactNode;
}

/** A ledger: its balance, and below it what has happened there. */
export const HistoryPage = <Item,>({
  title,
  onBack,
  onPressRefresh,
  children,
  ...list
}: Props<Item>) => (
  <View style={commonStyle.pageView}>
    <WalletBar
      title={i18n(title)}
      onBack={onBack}
      action={i18n('refresh_button')}
      onAction={onPressRefresh}
    />
    <LongList keyOf={keyOf} drawnFrom={globalState.lan} {...list} />
    {children}
  </View>
);
