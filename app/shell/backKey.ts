import { analyticsfunctionforRedirection } from '#/foundation/analytics/AnalyticsHelpers';
import { globalState } from '#/foundation/globalState';
import { navigation } from '#/foundation/navigation';
import { exitApp } from '#/foundation/platformHelpers';

const handledByTheScreen = new Set([
  'InsuranceDetails',
  'ProfileVerification',
  'ProfileVerificationSelfiePreview',
  'ProfileVerifyingNID',
  'ProfileVerifiedInfo',
  'PaymentHistoryQv',
  'DisbursementProcessing',
  'GpsPlayBackMap',
  'GpsPlayBackMapDemo',
  'MyPostList',
  'TripDetailsAssigningTripTaken',
  'VendorAddDriverInTrip',
]);

const leaveSignIn = () => {
  globalState.globalFeatureName = 'app launch';
  navigation.pop();
};

const leaveApplication = () => {
  if (navigation.isDrawerOpen()) navigation.closeDrawer();
  else exitApp();
};

const goHome = () => navigation.reset('ScreenRoute');
const leaveForHome = () => navigation.replace('ScreenRoute');

/** Nobody is left on a scene that stands alone and can't lead on. */
export const leaveScene = () => {
  if (navigation.routes().length > 1) navigation.pop();
  else goHome();
};

/** A scene may also have been opened from elsewhere, and the key must always lead out of it. */
const backTo = (scene: 'ScreenRoute' | 'TruckListAll', otherwise: () => void) => {
  if (navigation.routes().some(({ name }) => name === scene)) navigation.popTo(scene);
  else otherwise();
};
const openTruckList = () => navigation.push('TruckListAll');

const rules: Record<string, () => void> = {
  LoginMobile: leaveSignIn,
  Registration: leaveSignIn,
  Verification: leaveSignIn,
  Home: leaveApplication,
  Login: leaveApplication,
  AccountBanned: leaveApplication,
  AccountDeleted: leaveApplication,
  TruckListAll: () => backTo('ScreenRoute', goHome),
  TruckAddNew: () => {
    if (globalState.globalRedirectedFromTruckAddModal) openTruckList();
    else backTo('TruckListAll', navigation.pop);
    globalState.globalRedirectedFromTruckAddModal = false;
  },
  TruckAddDocumentNew: () => {
    if (globalState.globalRedirectedFromTruckAddModal || globalState.newtruckadd === 1) {
      openTruckList();
    } else {
      // Below may lie the form of the truck that has just been added.
      backTo('TruckListAll', openTruckList);
    }
    globalState.newtruckadd = 0;
    globalState.globalRedirectedFromTruckAddModal = false;
  },
  GpsTrackerLandingPage: leaveForHome,
  TruckBuySellDashboard: leaveForHome,
};

/** What the back key does on the scene in front; the router hears it before any screen. */
export const handleBackButtonClick = () => {
  const scene = navigation.currentScene();
  analyticsfunctionforRedirection(scene);
  if (!scene) return;
  if (!handledByTheScreen.has(scene)) (rules[scene] ?? navigation.pop)();
  // Its screen may have failed, or not be there yet.
  else if (!navigation.hearsBackKey()) leaveScene();
};
