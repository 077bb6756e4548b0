import type { TextKey } from '#/foundation/i18n';
import { FareBlock } from '#/trips/fareViews';
import type { TripDetailsScreen } from '#/trips/TripDetailsBase';
import {
  renderLocationDetailsWhileActive,
  renderTripProductDetails,
  renderTripStatusBadgeAndOrderIdOfThisTrip,
  renderTripTimeAndTruckInfoForVendor,
  renderTruckDetails,
} from '#/trips/tripViews';

/** What is the same for a trip of a company's order in any state. */
export const renderTripOfOrder = (
  screen: TripDetailsScreen,
  badge?: TextKey,
  renderRoute = renderLocationDetailsWhileActive,
) => (
  <>
    {renderTripTimeAndTruckInfoForVendor(screen)}
    {renderTripStatusBadgeAndOrderIdOfThisTrip(screen, badge)}
    {renderRoute(screen)}
    {renderTripProductDetails(screen)}
    {renderTruckDetails(screen)}
  </>
);

/** Services are part of the price that the vendor has agreed to. */
export const renderAgreedFare = ({ state }: TripDetailsScreen) => {
  const { trip_price, tripType } = state.item;
  return (
    <FareBlock
      services={state.additionalServiceList}
      tripType={tripType}
      fare={trip_price}
      total={trip_price}
      always
    />
  );
};
