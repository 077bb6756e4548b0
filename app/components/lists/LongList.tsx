import {
  Component,
  type ComponentRef,
  createRef,
  memo,
  type ReactElement,
  type ReactNode,
  startTransition,
} from 'react';
import {
  Dimensions,
  type HostInstance,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  RefreshControl,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { PressArea } from '#/components/buttons/PressArea';
import { Spinner } from '#/components/progress/Spinner';
import { Settings } from '#/components/theme/Settings';
import { H6 } from '#/components/typography/Typography';
import { Guarded } from '#/components/views/Guarded';
import { backEndTime } from '#/foundation/dates';
import { globalState } from '#/foundation/globalState';
import { onForeground } from '#/platform/foreground';
import { raised } from '#/platform/raised';
import { RowPlaces } from './RowPlaces';

export interface LongListProps<Row> {
  /** The same array until the list changes; none while it isn't known, which shows as a wait. */
  rows?: readonly Row[];
  /** Names a row across reloads. */
  keyOf: (row: Row) => unknown;
  /** Stays the same function, so that only rows whose record has changed are drawn again. */
  renderRow: (row: Row) => ReactElement | null;
  /** What rows show besides their records and the language: all are drawn again when it changes. */
  drawnFrom?: unknown;
  /** Scrolls away with the rows. */
  header?: ReactNode;
  /** Stands below the header, and stays when the rows scroll away. */
  pinned?: ReactNode;
  /** What an empty list says. */
  empty?: ReactNode;
  /** Stands below the last row, in place of the sign that the next page is loading. */
  footer?: ReactNode;
  contentStyle?: StyleProp<ViewStyle>;

  /** Stands below some rows; they keep it when others come in above. Stays the same function. */
  renderBanner?: () => ReactNode;
  /** Whether it stands below the row at this position, counted from 1. */
  hasBanner?: (position: number) => boolean;

  onRefresh?: () => void;
  refreshing?: boolean;

  /** The last page was full, so there may be another one. */
  hasMore?: boolean;
  /**
   * Asks for the next page: ahead of whoever scrolls and while the rows don't fill the screen, as
   * long as there may be one, and each time when somebody comes to the end (`isAtEnd`).
   */
  onNearEnd?: (isAtEnd: boolean) => void;
  isLoadMore?: boolean;
  /** For so long the list has to stand still between two such questions, in milliseconds. */
  restBetweenPages?: number;

  /**
   * The word that leads to rows that came in above. Where there is one, these leave what is in sight
   * in its place also at the top; further down they always do.
   */
  newAbove?: string;
}

interface RowProps<Row> {
  id: string;
  row: Row;
  renderRow: LongListProps<Row>['renderRow'];
  drawnFrom: unknown;
  language: string;
  /** What is tomorrow in the evening is today in the morning. */
  day: string;
  banner?: () => ReactNode;
  views: Map<string, HostInstance>;
}
/** Below the guard, which catches only what its children throw. */
const Drawn = ({ row, renderRow }: Pick<RowProps<any>, 'row' | 'renderRow'>) => renderRow(row);

const ListRow = memo(({ id, row, renderRow, banner, views }: RowProps<any>) => (
  <View
    ref={(view) => {
      if (view) views.set(id, view);
      else views.delete(id);
    }}
  >
    <Guarded onError={(error) => console.warn('A row could not be drawn', error)}>
      <Drawn row={row} renderRow={renderRow} />
    </Guarded>
    {banner?.()}
  </View>
));

/** A record that comes twice is two rows. */
const keysOf = <Row,>(rows: readonly Row[], keyOf: LongListProps<Row>['keyOf']) => {
  const times = new Map<string, number>();
  return rows.map((row) => {
    const key = String(keyOf(row));
    const before = times.get(key) ?? 0;
    times.set(key, before + 1);
    return before ? `${key} (${before})` : key;
  });
};

// Rows are drawn for so many screens above and below the one in sight.
const screensAbove = 1;
const screensBelow = 2;
const pointsAtEnd = 50;
/** So many rows fill most screens, and drawing them together takes less than one after the other. */
const rowsAtFirst = 4;
const none: readonly never[] = [];

/**
 * A list that stays smooth however long it is: only rows near the ones in sight are drawn, and no
 * more than one is added at a time while somebody scrolls.
 */
export class LongList<Row> extends Component<LongListProps<Row>> {
  private scroller = createRef<ComponentRef<typeof ScrollView>>();
  private frame = createRef<HostInstance>();
  private header = createRef<HostInstance>();
  private pinned = createRef<HostInstance>();
  private views = new Map<string, HostInstance>();
  private places = new RowPlaces(Dimensions.get('window').height);

  // Not in the state: a row that is added in a transition would bring back an older window.
  private rows: readonly Row[] = none;
  private first = 0;
  private last = 0;
  /** By how many positions the rows in sight have moved since they got their banners. */
  private moved = 0;
  /** What is in sight stays there when the list changes. */
  private holds = false;
  private isReadAtTop = false;
  /** Whoever pulls the list down wants to see what is new. */
  private isPulled = false;

  private takeRows() {
    const { rows = none, keyOf, newAbove } = this.props;
    this.holds = this.places.offset > 0 || (this.isReadAtTop && !this.isPulled);
    this.isReadAtTop = !!newAbove;
    if (rows === this.rows) return;
    if (!this.rows.length) this.last = rowsAtFirst - 1;
    const moved = this.places.change(keysOf(rows, keyOf), this.holds);
    this.rows = rows;
    this.isPulled = false;
    this.moved = this.holds ? this.moved + moved : 0;
    this.last = Math.max(0, Math.min(this.last + moved, rows.length - 1));
    this.first = Math.max(0, Math.min(this.first + moved, this.last));
  }

  private returning?: ReturnType<typeof onForeground>;
  componentDidMount() {
    this.returning = onForeground(() => this.forceUpdate());
    this.settle();
  }
  componentDidUpdate() {
    this.isDrawing = false;
    this.settle();
  }

  private settle() {
    const { places } = this;
    // To ask for a height holds up the page that is opening, and without rows none is needed.
    if (this.views.size) this.measure();
    const { place } = places;
    if (Math.abs(place - places.offset) >= 1) this.scrollTo(place);
    this.draw();
    this.askForMore();
  }
  private measure() {
    const above = [this.header.current, this.pinned.current];
    this.places.start = above.reduce((sum, view) => sum + (view?.offsetHeight ?? 0), 0);
    const heights = [...this.views].map(([key, view]) => [key, view.offsetHeight] as const);
    this.places.measured(
      heights.filter(([, height]) => height !== undefined) as [string, number][],
    );
  }
  private scrollTo(y: number) {
    this.places.offset = y;
    this.scroller.current?.scrollTo({ y, animated: false });
  }

  private isDrawing = false;
  /**
   * Draws what is missing in sight at once. Everything else comes one row after the other, in the
   * time that scrolling leaves.
   */
  private draw() {
    if (!this.rows.length) return;
    const { offset, screen } = this.places;
    const inSight = this.places.inSight();
    if (this.first > inSight.first || this.last < inSight.last) {
      const touches = this.first <= inSight.last && this.last >= inSight.first;
      this.first = touches ? Math.min(this.first, inSight.first) : inSight.first;
      this.last = touches ? Math.max(this.last, inSight.last) : inSight.last;
      this.forceUpdate();
      return;
    }
    if (this.isDrawing) return;
    const wanted = this.places.between(
      offset - screensAbove * screen,
      offset + (1 + screensBelow) * screen,
    );
    const first = Math.max(this.first, wanted.first);
    const last = Math.min(this.last, wanted.last);
    const next =
      last < wanted.last
        ? { first, last: last + 1 }
        : { first: Math.max(first - 1, wanted.first), last };
    if (next.first === this.first && next.last === this.last) return;
    Object.assign(this, next);
    this.isDrawing = true;
    startTransition(() => this.forceUpdate());
  }

  /** The row below which the next page was asked for: a page that fails may leave the same rows in a new list. */
  private askedBelow?: string;
  private end: 'ahead' | 'reached' | 'asked' = 'ahead';

  private resting?: ReturnType<typeof setTimeout>;
  private rest() {
    clearTimeout(this.resting);
    this.resting = setTimeout(() => {
      this.resting = undefined;
      this.askForMore();
    }, this.props.restBetweenPages);
  }
  componentWillUnmount() {
    this.returning?.remove();
    clearTimeout(this.resting);
  }

  private askForMore(scrolls = false) {
    const { rows, hasMore, isLoadMore, onNearEnd } = this.props;
    const { places } = this;
    const below = places.topOf(places.keys.length) - places.offset - places.screen;
    if (below > pointsAtEnd) this.end = 'ahead';
    else if (scrolls && this.end === 'ahead') this.end = 'reached';
    if (!rows || !onNearEnd || isLoadMore || this.resting) return;

    const isAtEnd = this.end === 'reached';
    const isNear = below <= (scrolls ? screensBelow * places.screen : pointsAtEnd);
    const lastRow = places.keys.at(-1) ?? '';
    if (!isAtEnd && !(isNear && hasMore && this.askedBelow !== lastRow)) return;
    if (isAtEnd) this.end = 'asked';
    this.askedBelow = lastRow;
    if (this.props.restBetweenPages) this.rest();
    onNearEnd(isAtEnd);
  }

  private onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { unseen } = this.places;
    const hadUnseen = unseen.size > 0;
    this.places.scrolled(nativeEvent.contentOffset.y);
    if (hadUnseen && !unseen.size) this.forceUpdate();
    this.draw();
    if (this.resting) this.rest();
    else this.askForMore(true);
  };
  private goToTop = () => this.scroller.current?.scrollTo({ y: 0, animated: false });
  private onRefresh = () => {
    this.isPulled = true;
    this.askedBelow = undefined;
    this.props.onRefresh?.();
  };

  private onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    this.places.screen = nativeEvent.layout.height;
    this.settle();
  };

  render() {
    this.takeRows();
    const { renderRow, drawnFrom, renderBanner, hasBanner, onRefresh, newAbove } = this.props;
    const { places, rows, first, last } = this;
    const { keys } = places;
    const { pinned } = this.props;
    const day = backEndTime().slice(0, 10);
    const header = <View ref={this.header}>{this.props.header}</View>;
    return (
      <View ref={this.frame} style={styles.frame}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          ref={this.scroller}
          onLayout={this.onLayout}
          onScroll={this.onScroll}
          scrollEventThrottle={1}
          stickyHeaderIndices={pinned ? belowHeader : undefined}
          maintainVisibleContentPosition={
            this.holds ? { minIndexForVisible: pinned ? 3 : 1 } : undefined
          }
          contentContainerStyle={[styles.content, this.props.contentStyle]}
          refreshControl={
            onRefresh && (
              <RefreshControl refreshing={!!this.props.refreshing} onRefresh={this.onRefresh} />
            )
          }
        >
          {!!pinned && header}
          {!!pinned && <View ref={this.pinned}>{pinned}</View>}
          <View>
            {!pinned && header}
            <View style={{ height: places.topOf(first) - places.start }} />
          </View>
          {rows.slice(first, last + 1).map((row, index) => (
            <ListRow
              key={keys[first + index]}
              id={keys[first + index]}
              row={row}
              renderRow={renderRow}
              drawnFrom={drawnFrom}
              language={globalState.lan}
              day={day}
              banner={hasBanner?.(first + index + 1 - this.moved) ? renderBanner : undefined}
              views={this.views}
            />
          ))}
          <View style={{ height: places.topOf(keys.length) - places.topOf(last + 1) }} />
          {this.props.rows ? !rows.length && this.props.empty : <Wait />}
          {this.props.footer || (this.props.isLoadMore && <Wait atEnd />)}
        </ScrollView>
        {!!newAbove && places.unseen.size > 0 && (
          <PressArea onPress={this.goToTop} hitSlop={8} style={styles.newAbove}>
            <H6 textTitle={`↑ ${newAbove}`} textStyle={styles.newAboveText} />
          </PressArea>
        )}
      </View>
    );
  }
}

const Wait = ({ atEnd }: { atEnd?: boolean }) => (
  <View style={atEnd ? styles.more : styles.wait}>
    <Spinner size="large" color={Settings.colorTheme} />
  </View>
);

const belowHeader = [1];

const styles = StyleSheet.create({
  frame: { flex: 1 },
  newAbove: {
    position: 'absolute',
    top: 8,
    alignSelf: 'center',
    minHeight: 32,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 16,
    ...raised(4),
    backgroundColor: Settings.colorPrimary,
  },
  newAboveText: { color: Settings.colorWhite, fontWeight: 'bold' },
  content: { flexGrow: 1, paddingBottom: 12 },
  wait: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  // as high as the row that offers another try
  more: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
});
