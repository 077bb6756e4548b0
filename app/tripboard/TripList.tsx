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
  ActivityIndicator,
  Dimensions,
  type HostInstance,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  RefreshControl,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { type AdRowRule, isAdRow } from '#/base/banners';
import { PressArea } from '#/components/buttons/PressArea';
import { Settings } from '#/components/theme/Settings';
import { H6 } from '#/components/typography/Typography';
import { Guarded } from '#/components/views/Guarded';
import { i18n } from '#/foundation/i18n';
import type { TripRecord } from '#/foundation/records';
import { raised } from '#/platform/raised';

interface Props {
  trips: TripRecord[];
  /** Names a trip across reloads. */
  keyOf: (trip: TripRecord, position: number) => string;
  /** Stays the same function, so that only cards whose trip has changed are drawn again. */
  renderCard: (trip: TripRecord) => ReactElement;
  /** What cards show besides their trips: all are drawn again when it changes. */
  drawnFrom?: unknown;
  renderAdBanner?: () => ReactNode;
  adRows?: AdRowRule;
  empty: ReactNode;
  refreshing: boolean;
  onRefresh: () => void;
  isLoadMore?: boolean;
  /** Asks for the next page, before the end or at it; false while one is on its way. */
  onNearEnd?: (isAtEnd: boolean) => boolean;
  /** The owner reads: trips that come in above leave what he sees where it is. */
  isRead?: boolean;
}

interface RowProps {
  id: string;
  trip: TripRecord;
  renderCard: Props['renderCard'];
  drawnFrom: unknown;
  banner: Props['renderAdBanner'];
  views: Map<string, HostInstance>;
}
/** Below the guard, which catches only what its children throw. */
const Drawn = ({ trip, renderCard }: Pick<RowProps, 'trip' | 'renderCard'>) => renderCard(trip);

const Row = memo(({ id, trip, renderCard, banner, views }: RowProps) => (
  <View
    ref={(view) => {
      if (view) views.set(id, view);
      else views.delete(id);
    }}
  >
    <Guarded onError={(error) => console.warn('A trip could not be drawn', error)}>
      <Drawn trip={trip} renderCard={renderCard} />
    </Guarded>
    {banner && <View style={styles.banner}>{banner()}</View>}
  </View>
));

// Cards are drawn for so many screens above and below the one in sight.
const screensAbove = 1;
const screensBelow = 2;
const usualHeight = 220;
const pointsAtEnd = 50;

/**
 * A list of trip cards that stays smooth however long it is: only cards near the ones in sight are
 * drawn, and no more than one is added at a time while the owner scrolls.
 */
export class TripList extends Component<Props> {
  private scroller = createRef<ComponentRef<typeof ScrollView>>();
  private screen = Dimensions.get('window').height;
  private offset = 0;

  private trips: TripRecord[] = [];
  private keys: string[] = [];
  private views = new Map<string, HostInstance>();
  private heights = new Map<string, number>();
  private first = 0;
  private last = 3;
  /** Rows that came in above while the owner was reading; the banners below keep their places. */
  private insertedAbove = 0;
  private correction = 0;
  private hasNewAbove = false;
  private wasRead = false;
  /** Whoever pulls the list down wants to see what is new. */
  private isPulled = false;

  private heightAt(position: number) {
    return this.heights.get(this.keys[position]) ?? usualHeight;
  }
  private heightOf(from: number, to: number) {
    let height = 0;
    for (let position = from; position < to; position += 1) height += this.heightAt(position);
    return height;
  }
  /** The rows that lie between two heights of the list. */
  private rowsBetween(top: number, bottom: number) {
    let edge = 0;
    let first = 0;
    let last = 0;
    for (let position = 0; position < this.keys.length && edge < bottom; position += 1) {
      edge += this.heightAt(position);
      if (edge <= top) first = position + 1;
      last = position;
    }
    return { first: Math.min(first, last), last };
  }

  private measure() {
    for (const [key, view] of this.views) {
      if (!this.heights.has(key)) this.heights.set(key, view.offsetHeight);
    }
  }

  /** Keeps the cards in sight drawn, and in their place, when the list has changed around them. */
  private takeTrips() {
    const { trips, keyOf, isRead } = this.props;
    const holdsStill = this.wasRead && !this.isPulled;
    this.wasRead = !!isRead;
    if (trips === this.trips) return;
    this.measure();
    const before = this.keys;
    const keys = trips.map(keyOf);
    const places = new Map(keys.map((key, position) => [key, position]));
    const inSight = this.rowsBetween(this.offset, this.offset + this.screen);
    const old = before.findIndex((key, position) => position >= inSight.first && places.has(key));
    if (old >= 0 && old <= inSight.last) {
      const top = this.heightOf(0, old);
      const now = places.get(before[old]) as number;
      this.keys = keys;
      this.first += now - old;
      this.last += now - old;
      if (holdsStill) {
        this.correction = this.heightOf(0, now) - top;
        this.insertedAbove += now - old;
        this.hasNewAbove ||= now > old;
      }
    }
    this.trips = trips;
    this.keys = keys;
    this.isPulled = false;
    this.last = Math.max(0, Math.min(this.last, keys.length - 1));
    this.first = Math.max(0, Math.min(this.first, this.last));
  }

  componentDidMount() {
    this.draw();
  }
  componentDidUpdate({ trips, drawnFrom }: Props) {
    this.isDrawing = false;
    if (trips !== this.props.trips || drawnFrom !== this.props.drawnFrom) {
      // A card may have another height now.
      for (const key of this.views.keys()) this.heights.delete(key);
    }
    if (this.correction) {
      this.offset += this.correction;
      this.correction = 0;
      this.scroller.current?.scrollTo({ y: this.offset, animated: false });
    }
    this.draw();
  }

  private isDrawing = false;
  /**
   * Draws what is missing in sight at once. Everything else comes one card after the other, in the
   * time that scrolling leaves.
   */
  private draw = () => {
    const { offset, screen } = this;
    const inSight = this.rowsBetween(offset, offset + screen);
    if (this.first > inSight.first || this.last < inSight.last) {
      const touches = this.first <= inSight.last && this.last >= inSight.first;
      this.first = touches ? Math.min(this.first, inSight.first) : inSight.first;
      this.last = touches ? Math.max(this.last, inSight.last) : inSight.last;
      this.forceUpdate();
      return;
    }
    if (this.isDrawing) return;
    const wanted = this.rowsBetween(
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
  };

  private asked = { trips: 0, atEnd: false };
  /** Once for each length of the list, before its end, and at every arrival at the end itself. */
  private askForMore() {
    const { screen, asked } = this;
    const below = this.heightOf(0, this.keys.length) - this.offset - screen;
    const atEnd = below <= pointsAtEnd;
    const arrives = atEnd && !asked.atEnd;
    asked.atEnd = atEnd;
    const comesNear = below <= screensBelow * screen && asked.trips !== this.keys.length;
    if ((arrives || comesNear) && this.props.onNearEnd?.(atEnd)) asked.trips = this.keys.length;
  }

  private onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    this.offset = nativeEvent.contentOffset.y;
    this.measure();
    if (this.hasNewAbove && this.offset < this.heightAt(0)) {
      this.hasNewAbove = false;
      this.forceUpdate();
    }
    this.draw();
    this.askForMore();
  };
  private goToTop = () => this.scroller.current?.scrollTo({ y: 0, animated: false });
  private onRefresh = () => {
    this.isPulled = true;
    this.props.onRefresh();
  };
  private onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    this.screen = nativeEvent.layout.height;
    this.draw();
  };

  render() {
    this.takeTrips();
    const { renderCard, drawnFrom, renderAdBanner, adRows } = this.props;
    const { keys, trips, first, last } = this;
    const rows = trips.slice(first, last + 1).map((trip, index) => {
      const position = first + index + 1 - this.insertedAbove;
      return (
        <Row
          key={keys[first + index]}
          id={keys[first + index]}
          trip={trip}
          renderCard={renderCard}
          drawnFrom={drawnFrom}
          banner={isAdRow(position, adRows) ? renderAdBanner : undefined}
          views={this.views}
        />
      );
    });
    return (
      <View style={styles.frame}>
        <ScrollView
          ref={this.scroller}
          onLayout={this.onLayout}
          onScroll={this.onScroll}
          scrollEventThrottle={1}
          maintainVisibleContentPosition={this.props.isRead ? belowSpace : undefined}
          contentContainerStyle={styles.content}
          refreshControl={
            <RefreshControl refreshing={this.props.refreshing} onRefresh={this.onRefresh} />
          }
        >
          <View style={{ height: this.heightOf(0, first) }} />
          {rows}
          <View style={{ height: this.heightOf(last + 1, keys.length) }} />
          {!keys.length && this.props.empty}
          {this.props.isLoadMore && (
            <View style={styles.more}>
              <ActivityIndicator size="large" color={Settings.colorTheme} />
            </View>
          )}
        </ScrollView>
        {this.hasNewAbove && (
          <PressArea onPress={this.goToTop} hitSlop={8} style={styles.newAbove}>
            <H6
              textTitle={`↑ ${i18n('Home_DashBoard_New_Badge')}`}
              textStyle={styles.newAboveText}
            />
          </PressArea>
        )}
      </View>
    );
  }
}

const belowSpace = { minIndexForVisible: 1 };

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
  banner: { marginTop: 10 },
  more: { minHeight: 40, alignItems: 'center', justifyContent: 'center' },
});
