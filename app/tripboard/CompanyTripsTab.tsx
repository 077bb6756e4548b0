import type { ReactElement } from 'react';
import { standardDialogs } from '#/base/Screen';
import { type CompanyTripCount, hasNoCompany } from '#/corporate/BrokerageTripService';
import { navigation } from '#/foundation/navigation';
import type { TripRecord } from '#/foundation/records';
import { allCompanies, type CompanyChoice, companyRows, everyCompany } from './companyFilter';
import { EmptyList } from './EmptyList';
import { HomeFilterCompany } from './HomeFilterCompany';
import { LoadMarks } from './LoadMarks';
import type { OwnBids } from './OwnBids';
import { FilterBar } from './TickFilter';
import { TripList } from './TripList';
import { type BoardTabProps, TripListAllBaseComponent } from './TripListAllBaseComponent';
import type { TickRow } from './tickRows';
import { tripCardProps } from './tripCardProps';

export const companyTripsState = {
  ...standardDialogs,
  ...everyCompany,
  trips: [] as TripRecord[],
  isListKnown: false,
  belongsToNoCompany: false,
  companyList: [] as TickRow[],
  appliedFilter: allCompanies,
  changeFilter: false,
  allBids: [] as object[],
  modalTripBanVisibility: false,
};
type State = typeof companyTripsState;

/** What cards show of a company's trip or order, whichever it is. */
export const companyCardProps = (trip: TripRecord) => ({
  ...tripCardProps(trip),
  tripType: trip.trip_type,
  shipperType: trip.trip_category,
  shipperName: null,
  cardDashboardContainer: {
    marginTop: Number(trip.all_day_price_option) || Number(trip.is_round_trip) === 1 ? 22 : 8,
  },
});

/** The base of the tabs with the trips and the orders of companies, which can be narrowed to some. */
export abstract class CompanyTripsTab<Props = {}> extends TripListAllBaseComponent<
  Props & BoardTabProps,
  State
> {
  state = companyTripsState;

  protected abstract bids: OwnBids;
  protected abstract keyOf: (trip: TripRecord) => string;
  protected abstract renderCard: (trip: TripRecord) => ReactElement;
  /** Asks for what belongs to a load. */
  protected abstract ask(): void;
  /** Asks for the trips of the chosen companies. */
  protected abstract askForTrips(choice: CompanyChoice): void;
  abstract resetFilter: () => void;
  /** How long the loading dialog stays after the last answer. */
  protected timeAfterAnswers = 0;

  checkErrorNetOrApi = (error?: unknown) => this.props.checkErrorNetOrApi(error);

  // Loading

  private marks = new LoadMarks(['trips', 'companies', 'bids'], () =>
    this.after(this.timeAfterAnswers, this.props.hideModalLoading),
  );
  hideModalLoading = (mark?: 'allDriverTrips') => {
    if (mark) this.marks.set('companies');
  };

  callTripListApi = () => {
    this.marks.clear();
    if (navigation.currentScene() === 'HomeAllTrips') this.props.showModalLoading();
    this.ask();
  };

  setTripList(answer: TripRecord[] | { errorMessage: string }) {
    const belongsToNoCompany = hasNoCompany(answer);
    const trips = belongsToNoCompany ? [] : answer;
    this.setState({ trips, belongsToNoCompany, isListKnown: true });
    this.marks.set('trips');
  }
  setCompanyList(companyList: CompanyTripCount[]) {
    const { changeFilter } = this.state;
    this.setState({
      companyList: changeFilter ? companyRows(companyList, this.state) : companyList,
    });
    this.marks.set('companies');
  }
  responseOfOwnerBids(bids: unknown) {
    this.bids.replace(bids);
    this.setState({ allBids: this.bids.all });
    this.marks.set('bids');
  }

  // The company filter

  private allCompanyUnchecked = false;

  onPressFilterBar() {
    const opens = !this.state.changeFilter;
    const { companyList } = this.state;
    if (opens) {
      this.allCompanyUnchecked = false;
      this.setState({ companyList: companyRows(companyList, this.state) });
    } else if (this.allCompanyUnchecked) this.setState({ filteredCompanyList: [] });
    this.setState({ changeFilter: opens });
  }
  private changeRows = (next: TickRow[]) => {
    if (next[0].checked) this.allCompanyUnchecked = false;
    else if (this.state.companyList[0].checked) this.allCompanyUnchecked = true;
    this.setState({ companyList: next });
  };
  private getFilteredCompany = (choice: CompanyChoice, appliedFilter: string) => {
    this.setState({ ...choice, appliedFilter, changeFilter: false });
    this.askForTrips(choice);
  };

  protected renderFilterBar() {
    const { appliedFilter, changeFilter } = this.state;
    return (
      <FilterBar
        label={appliedFilter}
        open={changeFilter}
        onPress={() => this.onPressFilterBar()}
      />
    );
  }

  protected renderTripsOrFilter(onReset?: () => void) {
    const { companyList, changeFilter, trips, isListKnown, allBids } = this.state;
    if (changeFilter) {
      return (
        <HomeFilterCompany
          companyList={companyList}
          onChange={this.changeRows}
          getFilteredCompany={this.getFilteredCompany}
          resetFilter={this.resetFilter}
        />
      );
    }
    const { modalLoadingVisibility, bannerImages, allTripConfig } = this.props;
    const isWaiting = modalLoadingVisibility || !isListKnown;
    return (
      <TripList
        trips={this.bids.tripsStillOpen(trips)}
        keyOf={this.keyOf}
        renderCard={this.renderCard}
        drawnFrom={allBids}
        renderAdBanner={this.renderAdBannerView}
        adRows={bannerImages?.length ? allTripConfig : undefined}
        empty={isWaiting ? null : <EmptyList onReset={onReset} />}
        refreshing={false}
        onRefresh={this.callTripListApi}
        isRead
      />
    );
  }
}
