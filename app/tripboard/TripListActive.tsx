import { View } from 'react-native';
import { Screen } from '#/base/Screen';
import { commonStyle } from '#/components/styles/commonStyle';
import { H4 } from '#/components/typography/Typography';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import type { StandardFields } from '#/foundation/errorRule';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import type { TripRecord } from '#/foundation/records';
import { type ActiveTripFilter, TripService } from '#/trips/TripService';
import { ActiveTripCard } from './ActiveTripCard';
import { ActiveTripTypeFilter, activeTripFilter } from './ActiveTripTypeFilter';
import { activeTripScene, type NotifiedTrip, notifiedTripScene } from './activeTripScenes';
import { FilterBar } from './TickFilter';
import { TripList } from './TripList';
import type { TickRow } from './tickRows';

interface Props extends NotifiedTrip {
  modalLoadingVisibility: boolean;
  showModalLoading: () => void;
  hideModalLoading: () => void;
  /** for the trip service */
  checkErrorNetOrApi: (error?: unknown) => void;
}

interface State extends StandardFields {
  tripList: TripRecord[];
  companyList: TickRow[];
  filteredCompanyList: TickRow[];
  appliedFilter?: string;
  changeFilter: boolean;
}

// Trips of different kinds may have the same id.
const keyOf = ({ request_id, request_id_to_show }: TripRecord) =>
  `${request_id_to_show} ${request_id}`;

/** All trips of the owner that are under way; the screen around it shows the dialogs. */
export class TripListActive extends Screen<Props, State> {
  state: State = {
    tripList: [],
    companyList: activeTripFilter,
    filteredCompanyList: [],
    appliedFilter: activeTripFilter[0].company_name,
    changeFilter: false,
  };
  private trips = new TripService(this, 'TripListActive');
  private lastAsked?: ActiveTripFilter;

  componentDidMount() {
    FB_EVENT('Active_Trips_List');
    this.initialCalls();
    this.listen('updateActiveTripList', this.updateActiveTripList);
  }

  initialCalls(silent?: boolean) {
    this.getActiveTripList(silent);
    void this.trips.getAllActiveTripFilterData();
  }
  updateActiveTripList = () => this.initialCalls(true);

  getActiveTripList(silent = false) {
    if (!silent) this.props.showModalLoading();
    const kinds = this.state.filteredCompanyList.map((row) => String(row.company_common_name));
    this.lastAsked = kinds.length ? { tripType: kinds } : {};
    void this.trips.getAllActiveTripList(this.lastAsked);
  }
  responseOfAllActiveTripList(tripList: TripRecord[], filter: ActiveTripFilter) {
    // Asked before the owner chose other kinds.
    if (filter !== this.lastAsked) return;
    const notified = this.isInFront() && notifiedTripScene(this.props, tripList);
    if (notified) navigation.replace(notified[0], notified[1]);
    this.setState({ tripList });
    if (this.props.modalLoadingVisibility) this.after(500, this.props.hideModalLoading);
  }
  responseOfAllActiveFilterData(counts: Record<string, number> = {}) {
    this.setState(({ companyList }) => ({
      companyList: companyList.map((row) => ({
        ...row,
        trips: counts[String(row.company_common_name)],
      })),
    }));
  }

  /** For the details scenes: the trip is no longer under way. */
  updateTripList = ({ request_id_to_show }: TripRecord) =>
    this.setState(({ tripList }) => ({
      tripList: tripList.filter((trip) => trip.request_id_to_show !== request_id_to_show),
    }));

  onRefresh = () => {
    this.setState({ tripList: [] });
    this.getActiveTripList();
  };

  onPressFilterBar = () => {
    FB_EVENT('Attempting to filter corporate trip');
    this.setState(({ changeFilter }) => ({ changeFilter: !changeFilter }));
  };
  getFilteredCompany = (filteredCompanyList: TickRow[], appliedFilter?: string) =>
    this.setState({ filteredCompanyList, appliedFilter, changeFilter: false }, () =>
      this.getActiveTripList(),
    );
  resetFilter = () => {
    FB_EVENT('Resetting filter for corporate trips');
    navigation.refresh({ key: Math.random() });
  };

  onPressTripCard = (item: TripRecord) => {
    const [scene, parameters, event] = activeTripScene(item);
    FB_EVENT(event);
    const getActiveTripList = this.updateTripList;
    navigation.push(scene, {
      item,
      ...parameters,
      sentFromActiveTripList: true,
      getActiveTripList,
    });
  };
  onPressTruckAdd = (tripDetailsItem: TripRecord) =>
    navigation.push('VendorAddTruck', { tripDetailsItem });

  renderTripListCard = (trip: TripRecord) => (
    <ActiveTripCard
      trip={trip}
      onPress={this.onPressTripCard}
      onPressTruckAdd={this.onPressTruckAdd}
    />
  );

  render() {
    const { tripList, companyList, appliedFilter, changeFilter } = this.state;
    return (
      <>
        <FilterBar
          label={appliedFilter ?? ''}
          open={changeFilter}
          onPress={this.onPressFilterBar}
        />
        {changeFilter ? (
          <ActiveTripTypeFilter
            companyList={companyList}
            onChange={(rows) => this.setState({ companyList: rows })}
            getFilteredCompany={this.getFilteredCompany}
            resetFilter={this.resetFilter}
          />
        ) : (
          <TripList
            trips={tripList}
            keyOf={keyOf}
            renderCard={this.renderTripListCard}
            refreshing={false}
            onRefresh={this.onRefresh}
            empty={
              this.props.modalLoadingVisibility ? null : (
                <View style={commonStyle.centerView}>
                  <H4 textTitle={i18n('DashBoard_You_dont_Have_Active_trips')} />
                </View>
              )
            }
          />
        )}
      </>
    );
  }
}
