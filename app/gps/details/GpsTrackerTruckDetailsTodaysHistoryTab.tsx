/** Today's history stands on the truck's details page; older links find an empty scene here. */
export const GpsTrackerTruckDetailsTodaysHistoryTab = () => null;
