import { Dimensions, StyleSheet, View } from 'react-native';
import { type AdRowRule, type Banner, isAdRow, tapBanner } from '#/base/banners';
import { ProductLoader } from '#/base/ProductLoader';
import { Screen, type StandardState } from '#/base/Screen';
import { PressArea } from '#/components/buttons/PressArea';
import { CardAllTrips } from '#/components/cards/TripCards';
import { Spinner } from '#/components/progress/Spinner';
import { ImageSlider } from '#/components/sliders/Sliders';
import { Settings } from '#/components/theme/Settings';
import { H4, TextPrimary } from '#/components/typography/Typography';
import { ApiClient } from '#/foundation/api/ApiClient';
import type { StandardFields } from '#/foundation/errorRule';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { getNumbersFromString } from '#/foundation/numbers';
import type { ProductServiceItem, TripRecord } from '#/foundation/records';
import { raised } from '#/platform/raised';
import { type TripScene, tripPage } from '#/trips/tripDetailsState';
import { tripCardProps } from './tripCardProps';

/** What a list gets from the screen around it; one that stands alone has none of it. */
export interface HostedListProps {
  checkErrorNetOrApi?: (error?: unknown) => void;
  bannerDetails?: Banner[];
  bannerImages?: string[];
  allTripConfig?: AdRowRule;
}

type Ending = 'finished' | 'cancelled';
const pastScenes: Record<Ending, Record<string, TripScene>> = {
  finished: {
    houseShifting: 'TripDetailsHouseShiftingFinish',
    brokerage: 'TripDetailsBrokerageFinished',
    marketplace: 'TripDetailsMarketplaceFinished',
    fleet: 'TripDetailsFleetFinishedOrCancelled',
    vendor: 'TripDetailsVendorFinished',
  },
  cancelled: {
    houseShifting: 'TripDetailsHouseShiftingCancel',
    brokerage: 'TripDetailsBrokerageCancelled',
    marketplace: 'TripDetailsMarketplaceCancelled',
    fleet: 'TripDetailsFleetFinishedOrCancelled',
    vendor: 'TripDetailsVendorCancelled',
  },
};

/** The details scene of a past trip and the word by which it asks for the trip. */
const pastRoute = (trip: TripRecord, ending: Ending): [scene: TripScene, tripType?: string] => {
  const scenes = pastScenes[ending];
  const { trip_category, trip_type, tripType, sub_type } = trip;
  if (trip_category === 'house_shifting') return [scenes.houseShifting];
  if (trip_category === 'saas') {
    return [sub_type === 'fleet' ? scenes.fleet : scenes.vendor, tripType];
  }
  if (trip_type === 'bidding') {
    const ofCompany = trip_category && String(trip.request_id_to_show).startsWith('P');
    return [ofCompany ? scenes.brokerage : scenes.marketplace, 'schedule'];
  }
  if (trip_type === 'sfp' && trip_category === 'corporate') return [scenes.brokerage, 'sfp'];
  return [scenes.marketplace, ending === 'finished' ? 'express' : trip_type];
};

const openPast = (trip: TripRecord, ending: Ending) => {
  const [scene, tripType] = pastRoute(trip, ending);
  navigation.push(
    ...tripPage(scene, tripType === undefined ? { item: trip } : { item: trip, tripType }),
  );
};

const isSet = (option: unknown) => !!option && Number(option) !== 0;

const priceOf = (trip: TripRecord) => {
  if (trip.trip_type === 'bidding') return trip.rate;
  const onCredit = Number(trip.is_credit_trip) === 1 && trip.trip_category !== 'corporate';
  return onCredit ? trip.actual_price : trip.trip_price;
};

const pastCardProps = (trip: TripRecord) => ({
  ...tripCardProps(trip),
  tripType: trip.trip_type,
  subType: trip.sub_type,
  expressType: trip.express_type,
  tripCategory: trip.trip_category,
  allDayPriceOption: trip.express_type === 'all_day_price' ? i18n('All_Day_Price') : null,
  roundTripOption: isSet(trip.is_round_trip) ? i18n('Round_Trip') : null,
  iconSource: trip.shipper_photo ? ApiClient.getShipperImageByUrl(trip.shipper_photo) : null,
  tripStatus: trip.bid_status,
  price: getNumbersFromString(priceOf(trip)),
});

/** The base of the trip board's tabs and of the tabs of the trip history. */
export abstract class TripListAllBaseComponent<
  Props = {},
  State extends StandardFields = StandardState,
> extends Screen<Props & HostedListProps, State> {
  private products = new ProductLoader(this, 'All Trips');

  /** What the see-more button does, in lists that have one. */
  onPressSeeMore?(): void;

  private setFlag(flag: string, shown: boolean) {
    this.setState({ [flag]: shown } as unknown as Pick<State, keyof State>);
  }
  showModal = (flag: string) => this.setFlag(flag, true);
  hideModal = (flag: string) => this.setFlag(flag, false);
  hideLoadingModal = () => this.hideModalLoading();

  onPressCardFinished = (trip: TripRecord) => openPast(trip, 'finished');
  onPressCardCancelled = (trip: TripRecord) => openPast(trip, 'cancelled');

  renderTripCardFinishedOrCancelled(trip: TripRecord, position: number, ending: Ending) {
    const isHouseShifting = trip.trip_category === 'house_shifting';
    const hasRibbon = isSet(trip.all_day_price_option) || isSet(trip.is_round_trip);
    const besideRibbon = hasRibbon ? (position === 0 ? 15 : 10) : 0;
    return (
      <CardAllTrips
        key={position}
        {...pastCardProps(trip)}
        containerStyle={{ marginTop: isHouseShifting ? 10 : besideRibbon }}
        onPress={() => openPast(trip, ending)}
      />
    );
  }

  renderAdBannerView = (style?: object) => {
    const { bannerImages } = this.props;
    return bannerImages?.length ? (
      <View style={[styles.banner, style]}>
        <ImageSlider bannerImage={bannerImages} onPressImage={this.onPressBannerImage} />
      </View>
    ) : null;
  };
  private renderBanner = () => this.renderAdBannerView(styles.between);
  /** For a long list: the banners between its rows. */
  protected banners() {
    const { bannerImages, allTripConfig } = this.props;
    return {
      renderBanner: this.renderBanner,
      hasBanner: (position: number) => !!bannerImages?.length && isAdRow(position, allTripConfig),
    };
  }
  private onPressBannerImage = (picture: string) =>
    tapBanner(this.props.bannerDetails ?? [], picture, 'All trip Banner', this.goToProductDetails);
  private goToProductDetails = (product: ProductServiceItem) =>
    void this.products.pressProduct(product);

  renderSeeMoreView() {
    return (
      <View style={styles.row}>
        <PressArea onPress={() => this.onPressSeeMore?.()} hitSlop={7} style={styles.seeMore}>
          <TextPrimary textTitle={i18n('TripDetailsPage_See_more')} textStyle={styles.dark} />
        </PressArea>
      </View>
    );
  }
  renderLoaderView() {
    return (
      <View style={styles.row}>
        <Spinner size="large" color={Settings.colorTheme} />
      </View>
    );
  }
  renderNoTripsView() {
    return (
      <View style={styles.noTrips}>
        <H4 textTitle={i18n('alert_youhavenotrip')} textStyle={styles.dark} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // The dots hang out below the pictures.
  banner: { paddingHorizontal: 10, paddingBottom: 14 },
  between: { marginTop: 10 },
  row: { minHeight: 40, marginBottom: 20, alignItems: 'center', justifyContent: 'center' },
  seeMore: {
    minWidth: 94,
    minHeight: 31,
    paddingHorizontal: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 31,
    ...raised(3),
    backgroundColor: Settings.colorWhite,
  },
  noTrips: {
    minHeight: Dimensions.get('window').height - 120,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dark: { color: Settings.colorBlack },
});
