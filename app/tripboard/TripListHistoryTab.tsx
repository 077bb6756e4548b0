import { StyleSheet, View } from 'react-native';
import { type StandardState, standardDialogs } from '#/base/Screen';
import { LongList } from '#/components/lists/LongList';
import { Guarded } from '#/components/views/Guarded';
import { analyticsAppCrash } from '#/foundation/analytics/AnalyticsHelpers';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import type { TripRecord } from '#/foundation/records';
import { isRecord } from '#/foundation/Service';
import { TripService } from '#/trips/TripService';
import { TripListAllBaseComponent } from './TripListAllBaseComponent';
import { keyOf } from './tripCardProps';

type Ending = 'finished' | 'cancelled';

/** What each tab does its own way, in the order of the tabs. */
export const historyTabs = [
  {
    title: 'tabbar_all_trip',
    name: 'TripListHistoryAll',
    request: 'getTripListHistoryAll',
    event: 'Finished_Trips_List',
    crash: 'Crashed in Trip History All',
    endingOf: ({ bid_status }: TripRecord): Ending =>
      bid_status === 'finished' ? 'finished' : 'cancelled',
  },
  {
    title: 'tabbar_finishedtrip',
    name: 'TripListFinished',
    request: 'getTripListFinished',
    event: 'Finished_Trips_List',
    crash: 'Crashed in Finished Trip List',
    endingOf: (): Ending => 'finished',
  },
  {
    title: 'tabbar_cancelledtrip',
    name: 'TripListCancelled',
    request: 'getTripListCancelled',
    event: 'Cancelled_Trips_List',
    crash: 'Crashed in Cancelled Trip List',
    endingOf: (): Ending => 'cancelled',
  },
] as const;

interface State extends StandardState {
  tripList: TripRecord[];
  noTrips: boolean;
  seeMoreButton: boolean;
  showActivityIndicator: boolean;
}

/** A page this long may have another one after it. */
const fullPage = 10;

/** One tab of the trip history. */
export class TripListHistoryTab extends TripListAllBaseComponent<
  { tab: (typeof historyTabs)[number] },
  State
> {
  state: State = {
    ...standardDialogs,
    modalLoadingVisibility: true,
    tripList: [],
    noTrips: false,
    seeMoreButton: false,
    showActivityIndicator: false,
  };
  private trips = new TripService(this, this.props.tab.name);

  componentDidMount() {
    FB_EVENT(this.props.tab.event);
    this.getNextPage();
  }

  /** how many have come so far */
  private offset = 0;
  private getNextPage() {
    void this.trips[this.props.tab.request](this.offset);
  }
  private addPage = ({ data }: { data: unknown[] }) => {
    this.offset += data.length;
    this.setState(({ tripList }) => ({
      tripList: [...tripList, ...(data.filter(isRecord) as TripRecord[])],
      noTrips: !this.offset,
      seeMoreButton: data.length >= fullPage,
      showActivityIndicator: false,
    }));
    this.after(300, this.hideModalLoading);
  };
  responseOfTripHistoryAll = this.addPage;
  responseOfTripListFinished = this.addPage;
  responseOfTripListCancelled = this.addPage;

  onPressSeeMore() {
    this.setState({ showActivityIndicator: true, seeMoreButton: false });
    this.getNextPage();
  }

  private renderCard = (trip: TripRecord) => {
    const position = this.state.tripList[0] === trip ? 0 : 1;
    const ending = this.props.tab.endingOf(trip);
    return (
      <View style={styles.card}>
        {this.renderTripCardFinishedOrCancelled(trip, position, ending)}
      </View>
    );
  };

  private renderFooter() {
    if (this.state.seeMoreButton) return this.renderSeeMoreView();
    return this.state.showActivityIndicator ? this.renderLoaderView() : undefined;
  }

  render() {
    const { tripList, noTrips } = this.state;
    return (
      <>
        <Guarded
          onError={(error) => analyticsAppCrash(this.props.tab.crash, `error : ${error.message}`)}
        >
          {noTrips ? (
            this.renderNoTripsView()
          ) : (
            <LongList
              rows={tripList}
              keyOf={keyOf}
              renderRow={this.renderCard}
              footer={this.renderFooter()}
              contentStyle={styles.list}
            />
          )}
        </Guarded>
        {this.renderStandardDialogs()}
      </>
    );
  }
}

const styles = StyleSheet.create({ list: { paddingTop: 10 }, card: { marginBottom: 8 } });
