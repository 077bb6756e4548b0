import { standardDialogs } from '#/base/Screen';
import type { AdditionalServiceRecord } from '#/components/services/AdditionalServices';
import type { StopLocationRecord } from '#/components/triproute/TripRoute';
import type { Opening, SceneName } from '#/foundation/navigation';
import type { Id, TripRecord } from '#/foundation/records';
import type { CommissionQuote, OwnerBidRecord, TripTruckOption } from './tripRecords';

/** The parameters of the scenes that show one trip, as far as all of them read them. */
export interface TripDetailsSceneParams {
  /** the trip as whoever opened the scene had it */
  item: TripRecord;
  /** the owner's bid on the trip, where he had one already */
  bidamount?: OwnerBidRecord | null;
  /** opened again after the trip's truck or driver was changed */
  sentAfterDriverUpdate?: boolean;
  /** opened from a row of the payment history */
  fromprevtranscaction?: boolean;
  /** opened by the active trip, which the owner has just finished or cancelled */
  sentFromTripActiveDetails?: boolean;
  // Opened from a notification or a link, as different scenes call it
  sentFromNotifications?: boolean | number;
  camefrompush?: boolean;
  fromPushNotification?: boolean;
  /** opened from the board, whose record of the trip may be an old one */
  fromListPage?: boolean | number;
  /** the owner's bids, as the board knows them */
  bids?: OwnerBidRecord[];
  /** The board's reload of them; a trip that a notification opened has none. */
  updateOwnerBidsOfHomeAllTrips?: () => void;
  /** takes the trip out of the list that it was opened from */
  getActiveTripList?: (trip: TripRecord) => void;
  /** the number of its services, from a trip that was finished a moment ago */
  hasAdditionalService?: number;
  /** what has just become of its truck or driver */
  updatedData?: 'truckAdded' | 'truckUpdated' | 'driverUpdated' | null;
  sentAfterTruckAdd?: boolean;
  sentAfterTruckUpdate?: boolean;
  // How lists call the trip's kind, and themselves
  tripType?: string;
  sentFromActiveTripList?: boolean;
  fromBrokerageSFP?: boolean;
}

/** The scenes that show one trip, of whatever kind. */
export type TripScene = Exclude<
  Extract<SceneName, `TripDetails${string}`>,
  'TripDetailsAssigningTripTaken'
>;
/** The page of a trip, to be opened: each of them takes the same. */
export const tripPage = (scene: TripScene, parameters: TripDetailsSceneParams) =>
  [scene, parameters] as Opening<TripScene>;

/** The shipper's rating, and what the owner has given him for this trip. */
export interface TripRatingAnswer {
  trip_rating?: Id;
  user_rating?: Id;
  total_rated_trips?: Id;
  total_finished_trips?: Id;
}

/** The state that the views, dialogs and operations of every trip screen read; spread it. */
export const tripDetailsState = {
  ...standardDialogs,
  modalLoadingVisibility: true,

  item: {} as TripRecord,
  stopLocationList: [] as StopLocationRecord[],
  /** without the round trip, whose rate stands apart */
  additionalServiceList: [] as AdditionalServiceRecord[],
  roundTripServiceRate: 0,
  allDayTripRent: '',
  modalAllDayPriceConditionsVisibility: false,
  shipper_url: '',

  tripRating: 0,
  shipperRatingDetailsWithTripRatingAndReview: {} as TripRatingAnswer,
  reviewModalVisibility: false,

  // Why the trip can't be taken
  notEnoughBalance: false,
  creditAmount: 0 as Id,
  modalUserBanVisibility: false,
  banTillDate: '',
  modalTripBanVisibility: false,
  thisTripIsNotForYou: false,
  cancelled: false,
  cancelModalMessage: '',

  /** the owner's trucks that fit the trip; `truckLoaded` is true until they are there */
  matchedTruckList: [] as TripTruckOption[],
  truckLoaded: true,
  /** the number of the chosen one */
  option: '',
  truckTypeSelectModalVisibility: false,

  // The bids on the trip, and the owner's own among them
  loadingBidCount: true,
  loadingForPushNotification: true,
  bidsCount: 0 as Id,
  ownerBidPosition: 0 as Id,
  bidUpdateCount: 0,
  /** the owner's bid that stands, wherever it came to be known: from the board, the list, or this page */
  updateBidData: undefined as OwnerBidRecord | undefined,

  // His next one, until it stands
  bidUpdate: false,
  /** what is in the field */
  bidAmount: '',
  buttonDisabled: true,
  finallySelectedTruck: undefined as TripTruckOption | undefined,
  /** what he is asked to confirm */
  quote: { CommissionAmount: 0, actualBidRate: 0, totalBidRate: 0 } as CommissionQuote,
  /** "true" from the press that sends a bid or takes the trip until the answer is there */
  disableOpacityChange: 'false',
  hasCommission: 0,
  openBidConfirmationModal: false,
  modalBidPositionVisibility: false,
  modalBidRestrictVisibility: false,
  bidExpirationModalVisibility: false,
  customerBudgetModalVisibility: false,
};

export type TripDetailsScreenState = typeof tripDetailsState;

/** The fields that open a dialog. */
export type Flag = {
  [Name in keyof TripDetailsScreenState]: TripDetailsScreenState[Name] extends boolean
    ? Name
    : never;
}[keyof TripDetailsScreenState];
