import { type ReactElement, useCallback, useRef } from 'react';
import {
  ActivityIndicator,
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
} from 'react-native';
import { Settings } from '#/components/theme/Settings';
import type { TripRecord } from '#/foundation/records';
import { type AdRowRule, isAdRow } from '#/shell/banners/banners';

interface TripListProps {
  trips: TripRecord[];
  keyOf: (trip: TripRecord, position: number) => string;
  /** Stays the same function, so that only cards whose trip has changed are drawn again. */
  renderCard: (trip: TripRecord) => ReactElement;
  /** What the cards show besides their trips: they are drawn again when it changes. */
  drawnFrom?: unknown;
  renderAdBanner?: () => ReactElement | null;
  adRows?: AdRowRule;
  empty: ReactElement | null;
  refreshing: boolean;
  onRefresh: () => void;
  isLoadMore?: boolean;
  /** Asks for the next page, before the end or at it; false while one is on its way. */
  onNearEnd?: (isAtEnd: boolean) => boolean;
}

/** Screens of cards that may still lie below when the next page is asked for. */
const screensAhead = 2;
const pointsAtEnd = 50;

const keepReadingPosition = { minIndexForVisible: 0 };

/** A list of trip cards that stays smooth however long it is, and still while it is reloaded. */
export const TripList = ({
  trips,
  keyOf,
  renderCard,
  drawnFrom,
  renderAdBanner,
  adRows,
  empty,
  refreshing,
  onRefresh,
  isLoadMore,
  onNearEnd,
}: TripListProps) => {
  const renderItem = useCallback(
    ({ item, index }: { item: TripRecord; index: number }) => (
      <>
        {renderCard(item)}
        {isAdRow(index + 1, adRows) && renderAdBanner?.()}
      </>
    ),
    [renderCard, renderAdBanner, adRows],
  );

  // Once before each end that a page has given the list, and at every arrival at the end itself.
  const asked = useRef({ height: 0, atEnd: false });
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { height } = nativeEvent.contentSize;
    const screen = nativeEvent.layoutMeasurement.height;
    const below = height - nativeEvent.contentOffset.y - screen;
    const last = asked.current;
    const atEnd = below <= pointsAtEnd;
    const arrives = atEnd && !last.atEnd;
    last.atEnd = atEnd;
    const comesNear = below <= screensAhead * screen && height !== last.height;
    if ((arrives || comesNear) && onNearEnd?.(atEnd)) last.height = height;
  };

  return (
    <FlatList
      data={trips}
      keyExtractor={keyOf}
      renderItem={renderItem}
      extraData={drawnFrom}
      contentContainerStyle={styles.content}
      maintainVisibleContentPosition={keepReadingPosition}
      refreshing={refreshing}
      onRefresh={onRefresh}
      onScroll={onNearEnd && onScroll}
      initialNumToRender={4}
      ListEmptyComponent={empty ?? undefined}
      ListFooterComponent={
        isLoadMore ? (
          <View style={styles.more}>
            <ActivityIndicator size="large" color={Settings.colorTheme} />
          </View>
        ) : undefined
      }
    />
  );
};

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: 12 },
  more: { minHeight: 40, alignItems: 'center', justifyContent: 'center' },
});
