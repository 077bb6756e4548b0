import { globalState } from '../globalState';
import { settings } from '../settings';

const version = globalState.apiVersionCode;
const gateway = (host: string, name: string, rest = '/') =>
  `${host}/qv_gateway/${name}/${version}${rest}`;
const { appApiHost, analyticsHost, trackerHost, gpsHost, paymentHost, imageHost } = settings;

export const bases = {
  appApiUrl: gateway(appApiHost, 'appApi'),
  baseAuthenticationUrl: gateway(appApiHost, 'qv_login'),
  saasUrl: gateway(appApiHost, 'saas', '/mobile/'),
  saasFleetUrl: gateway(appApiHost, 'saas', '/website/'),
  saasAdminUrl: gateway(appApiHost, 'saas', '/admin/'),
  mapApiUrl: gateway(appApiHost, 'loc/api'),
  qvGeolocationUrl: gateway(appApiHost, 'qv_geolocation'),
  marketingAnalyticsUrl: gateway(appApiHost, 'marketing_analytics'),
  analyticsUrl: gateway(analyticsHost, 'qv_analytics'),
  notificationUrl: gateway(analyticsHost, 'notify'),
  qvTrackerUrl: gateway(trackerHost, 'qvtracker'),
  qvTrackerAppUrl: gateway(trackerHost, 'qvtracker/app'),
  adminGetUrl: gateway(trackerHost, 'adminGet'),
  adminPostUrl: gateway(trackerHost, 'adminPost'),
  gpsTrackerUrl: gateway(gpsHost, 'qorvanGPS'),
  gpsSubscriptionUrl: gateway(paymentHost, 'gps_subscription'),
  sslCommerceUrl: gateway(paymentHost, 'gps_subscription/ssl'),
  referralUrl: gateway(paymentHost, 'qv_referral', ''),
  redisBaseUrl: gateway(paymentHost, 'qv_dashboard'),
  qvProfileUrl: gateway(paymentHost, 'qv_profile'),
  qvSettlementUrl: gateway(paymentHost, 'qv_settlement'),
  qvTransactionUrl: gateway(paymentHost, 'qv_transaction'),
  baseUrlQVAncillaries: gateway(paymentHost, 'qv_ancillaries'),
  marketingPanelCampaignUrl: gateway(paymentHost, 'marketing-panel', '/campaign/'),
  userManagementUrl: gateway(paymentHost, 'user-management'),
  nagadUrl: `${settings.nagadHost}/nagad/api/nagad/`,
  paymentModuleUrl: `${settings.disbursementHost}/payment-module/`,
  ownerUploadUrl: `${imageHost}/atlnx/n3api/${version}/owner/`,
  baseImageUrl: `${imageHost}/`,
  serverTimeUrl: `${imageHost}/auth/time.php`,
};
