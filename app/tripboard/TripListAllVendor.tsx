import { memo } from 'react';
import { CardDashboard } from '#/components/cards/TripCards';
import { hasNoCompany } from '#/corporate/BrokerageTripService';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { getNumbersFromString } from '#/foundation/numbers';
import type { Id, TripRecord } from '#/foundation/records';
import { settings } from '#/foundation/settings';
import { VendorTripService } from '#/vendor/VendorTripService';
import { CompanyTripsTab, companyCardProps } from './CompanyTripsTab';
import { allCompanies, type CompanyChoice, everyCompany } from './companyFilter';
import { OwnBids } from './OwnBids';
import { ordersWithNewCount } from './ordersWithNewCount';
import { SubscriptionView } from './SubscriptionView';

interface Props {
  /** null until it is known; absent where the board is not around */
  isInCompanyPool?: boolean | null;
}

interface CardProps {
  order: TripRecord;
  alreadybid: Id;
  onPress: (order: TripRecord) => void;
}
const Card = memo(({ order, alreadybid, onPress }: CardProps) => {
  const isBidding = order.trip_type === 'bidding';
  return (
    <CardDashboard
      {...companyCardProps(order)}
      tripCategory={order.trip_category}
      alreadybid={isBidding ? alreadybid : '0'}
      price={getNumbersFromString(order.trip_price)}
      truckNeeded={order.remaining_trip_count}
      priceSuggestion={Number(order.price_suggestion) !== 0}
      haveBidTextFirstPart={i18n('For_Per_Truck')}
      truckNeedCountCheck={isBidding && !!order.truckCountUpdated}
      onPress={() => onPress(order)}
    />
  );
});

/** Orders of companies for several trucks. */
export class TripListAllVendor extends CompanyTripsTab<Props> {
  protected bids = new OwnBids('vendor');
  private service = new VendorTripService(this, 'TripListAllVendor');
  protected timeAfterAnswers = 500;

  componentDidMount() {
    this.callTripListApi();
    this.listen('tripListUpdateForVendor', this.callTripListApi);
  }

  protected ask() {
    this.updateOwnerBidsOfHomeAllTrips();
    void this.service.getOrderCountAgainstCompany();
  }
  updateOwnerBidsOfHomeAllTrips = () => void this.service.checkIfBidAlreadyPlaced(true);

  /** Which orders are the vendor's to see depends on the bids, so they come first. */
  responseOfOwnerBids(bids: unknown) {
    super.responseOfOwnerBids(bids);
    const { filteredCompanyList } = this.state;
    if (!filteredCompanyList.length) {
      this.setState({ ...everyCompany, appliedFilter: allCompanies });
    }
    this.askForTrips({ ...everyCompany, filteredCompanyList });
  }
  protected askForTrips({ filteredCompanyList, otherFilteredCompanyList }: CompanyChoice) {
    if (filteredCompanyList.length || otherFilteredCompanyList.length) {
      void this.service.getAllVendorOrderListAgainstCompany({ companyId: filteredCompanyList });
    } else void this.service.getAllVendorOrderList();
  }

  setTripList(answer: TripRecord[] | { errorMessage: string }) {
    super.setTripList(answer);
    if (!hasNoCompany(answer)) void this.markNewCounts(answer);
  }
  private async markNewCounts(orders: TripRecord[]) {
    const bidOn = this.bids
      .tripsStillOpen(orders)
      .filter(
        ({ trip_type, order_id }) =>
          trip_type === 'bidding' && Number(this.bids.alreadyBid(order_id)) > 0,
      );
    const isWhole = !this.state.filteredCompanyList.length;
    const updated = await ordersWithNewCount(bidOn, isWhole ? orders : undefined);
    if (this.closed || !updated.size) return;
    this.setState(({ trips }) => ({
      trips: trips.map((order) =>
        updated.has(order.order_id) ? { ...order, truckCountUpdated: true } : order,
      ),
    }));
  }

  resetFilter = () => navigation.refresh({ key: Math.random() });

  onPressTripCard = (item: TripRecord) => {
    const kind = item.trip_type === 'bidding' ? 'Bidding' : 'Fixed Price';
    FB_EVENT(`Entered into Trip details page(${kind}) for Vendor Trips`);
    navigation.push('TripDetailsVendorBidOngoing', {
      fromListPage: true,
      item,
      bidamount: this.bids.getBidAmount(item.order_id),
      updateOwnerBidsOfHomeAllTrips: this.updateOwnerBidsOfHomeAllTrips,
      updateTripListForSFP: this.callTripListApi,
      bids: this.bids.all,
    });
  };
  onPressFilterBar() {
    if (!this.state.changeFilter) FB_EVENT('Attempting to Filter for Vendor Trips');
    super.onPressFilterBar();
  }

  protected keyOf = ({ order_id }: TripRecord) => String(order_id);
  protected renderCard = (order: TripRecord) => (
    <Card
      order={order}
      alreadybid={this.bids.alreadyBid(order.order_id)}
      onPress={this.onPressTripCard}
    />
  );

  render() {
    const { isInCompanyPool } = this.props;
    if (isInCompanyPool === undefined || isInCompanyPool === null) return null;
    if (!isInCompanyPool || this.state.belongsToNoCompany) {
      return (
        <SubscriptionView
          title="Vendor_Trip"
          text="Subscripe_For_Vendor_Trip"
          url={settings.vendorFormUrl}
          onSubscribe={() => FB_EVENT('Attempting to Subscribe as a Vendor')}
        />
      );
    }
    return (
      <>
        {this.renderFilterBar()}
        {this.renderTripsOrFilter()}
      </>
    );
  }
}
