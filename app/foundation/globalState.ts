import { builtInLists } from './builtInLists';
import type {
  GpsTruckRecord,
  Id,
  OwnerTruckRecord,
  Position,
  ProductServiceItem,
  UserInformation,
} from './records';
import { globalRedirectionPages } from './redirectionPages';
import { settings } from './settings';

type TruckList = OwnerTruckRecord[] | null;

const noBalanceQv = () => ({
  balance: 0 as number | string,
  creditLimit: 0 as number | string,
  isWarningNeeded: false,
  shiftingCreditLimit: 0 as number | string,
});
const noBalanceQvTransport = () => ({
  balance: 0 as number | string,
  holdAmount: 0 as number | string,
});

const loadDefaults = () => ({
  globalUserSessionId: null as string | null,
  globalClientServerTimeDifference: 0 as number | string,
  globalUserAgent: 'okhttp',
  apiVersionCode: '124',
  globalFeatureName: 'app launch',
  globalAllTruckListOfOwner: null as TruckList,
  globalOwnerIsEligibleForHouseShifting: false,
  globalOwnerIsEligibleForVendorTrips: false,
  globalProductList: [] as ProductServiceItem[],
  globalBrandList: [] as any[],
  globaltruckData: [] as GpsTruckRecord[],
  globalGpsTruckData: [] as GpsTruckRecord[],
  globalAllTrucksWithImeiId: [] as GpsTruckRecord[],
  globalSingleTruck: null as GpsTruckRecord | null,
  globalMarkers: [] as any[],
  globalImeiIDList: [] as string[],
  globalTruckNumberList: [] as { truck_id?: Id; truck_no?: string; imei_id?: string }[],
  globalTruckNumberWithStatusList: [] as { truckNo: string; status: string }[],
  globalRedirection: false,
  globalRedirectPageName: '',
  globalProductType: '',
  globalAutoLogoutError: 'auto_logout',
  globalAuthorizationStatus: [203, 403, 401],
  globalNewTimestampKeyProd: settings.timestampKey,
  globalNewTimestampIvProd: settings.timestampIv,
  globalEncryptionKey: settings.codeKey,
  globalSecretKeyForTripLink: settings.tripLinkKey,
  globalSecretIVForTripLink: settings.tripLinkIv,
  globalTestUserAccessToken: settings.testUserToken,
  globalTestUserPhoneNo: settings.testUserPhone,
  globalTestUserEmailFb: settings.testUserEmailFacebook,
  globalTestUserEmailGoogle: settings.testUserEmailGoogle,
  globalActiveLabelTwoAnalytics: true,
  ...builtInLists,
  globalRedirectionPages,
});

const firstSceneDefaults = () => ({
  lan: 'bng',
  globalAccessToken: null as string | null,
  globalRefreshToken: null as string | null,
  globalJwtExpiringDuration: 9999999,
  globalUserType: 'owner',
  globalUserId: null as Id | null,
  globalUserDetailsId: null as Id | null,
  globalUserIdForLogin: null as Id | null,
  owner_id: null as string | null,
  globalExpressCapability: null as any,
  globalUserInformation: '' as UserInformation | '',
  globalUserDeviceId: null as string | number | null,
  loguserout: '',
  ownerlocation: null as Position | null,
  locationsource: 'null' as 'gps' | 'tower' | 'null',
  gavelocationpermission: false,
  startwatchtimer: 1,
  gloabllaunchapp: 0,
  locationJson: [] as any[],
  globalLocationVersion: 3,
  globalLocationVersionUpdated: 3 as number | string,
  globalCustomerCareNumber: settings.helpline,
  currtimepicrefresh: '',
  trucktimerefresh: '',
  activeTripCounter: 0,
  newtruckadd: 0,
  globalRedirectedFromTruckAddModal: false,
  globalFromTruckEditInfo: false,
  globalReviewModalIsVisible: false,
  globalIsShowedTaggedPriceRangeModal: false,
  needrefreshbidforpush: 0,
  globalProfileVerifiedModalShow: false,
  globalOwnerTruckList: null as TruckList,
  globalAllTruckListOfOwner: null as TruckList,
  globalOwnersVerifiedTruckList: null as TruckList,
  globalTripPerformanceCrData: {
    crPoint: 0,
    phase: '',
    banTill: '',
    tripThreshold: 0,
    banDuration1: 0,
    banDuration2: 0,
    banDuration3: 0,
    banDuration4: 0,
  },
  globalValidateNIDLength: [10, 13, 17],
  globalMaxPorichoyApiAttempt: 2,
  globalInfoFromNIDExtraction: null as { NID: string; DOB: string } | null,
  globalFailedAttemptPorichoyApi: false,
  globalPorichoyApiTried: 0,
  globalNextAttemptTimePorichoyApi: null as string | null,
  globalMaxGeofence: 5,
  globalSourceAppOrAdmin: 'app',
  globalSelectedGpsInvoiceTab: 'subscription',
  globalBalanceQv: noBalanceQv(),
  globalBalanceQvTransport: noBalanceQvTransport(),
  ownerBalanceWithCreditLimit: null as any,
  globalWithdrawRequestStatus: null as 'created' | 'alreadyCreated' | null,
  globalDataForWithdraw: {
    method: 'service_point',
    methodIndex: 0,
    amount: 0,
    receiver: 'owner',
    receiverName: null as string | null,
    receiverPhone: '',
    receiverIndex: 0,
  },
  globalSelectedDisburseMethod: null as any,
  globalSelectedDisburseAccount: null as any,
  globalSelectedDisburseAmount: 0,
  globalMaxWithdrawAccount: 4,
  globalSavedWithdrawAccountCount: 0,
  globalHasPrimaryWithdrawAccount: false,
  globalDisbursmentToken: null as string | null,
  globalDelayForBkashDisbursementInSec: 300,
});

const logoutDefaults = () => ({
  globalJwtExpiringDuration: 9999999,
  globalAccessToken: null,
  globalRefreshToken: null,
  lan: 'bng',
  currtimepicrefresh: '',
  globalCustomerCareNumber: settings.helpline,
  globalExpressCapability: null,
  globalUserInformation: '' as const,
  globalOwnersVerifiedTruckList: null,
  globalAllTruckListOfOwner: null,
  globalOwnerTruckList: null,
  globalMarkers: [],
  globalAllTrucksWithImeiId: [],
  globalTruckNumberList: [],
  globalTruckNumberWithStatusList: [],
  globalBrandList: [],
  globalBalanceQv: noBalanceQv(),
  globalBalanceQvTransport: noBalanceQvTransport(),
  globalFeatureName: 'app launch',
  // The next owner of the phone sees nothing of the last one's trucks, money and trips.
  globalOwnerIsEligibleForHouseShifting: false,
  globalOwnerIsEligibleForVendorTrips: false,
  globalImeiIDList: [],
  globalSingleTruck: null,
  globaltruckData: [],
  globalGpsTruckData: [],
  globalDisbursmentToken: null,
});

/** What screens hand to one another; each exists once its first writer has run. */
interface Handoffs {
  id?: Id | null;
  jwt?: string | null;
  socialPlatformSelect?: 'facebook' | 'google';
  globaledittruck_id?: Id;
  globaledittruck_no?: string;
  globaleditmodel_name?: string;
  globaleditshape?: string;
  globaleditpa_reference?: string;
  globaleditinvalid_trucks_row_id?: Id;
  globalrefreshedit?: (() => void) | null;
  globaleditrefreshiftruckadd?: (() => void) | null;
  globaledittruckaddref?: string;
}

export type GlobalState = ReturnType<typeof loadDefaults> &
  ReturnType<typeof firstSceneDefaults> &
  Handoffs;

export const globalState = loadDefaults() as GlobalState;

export const applyFirstSceneDefaults = () => Object.assign(globalState, firstSceneDefaults());
export const applyLogoutDefaults = () => Object.assign(globalState, logoutDefaults());
