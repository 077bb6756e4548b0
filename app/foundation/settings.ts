import { localHost } from '#/platform/localHost';

// The bundler writes the values in by name, so each stands here in full.
const env = process.env;
const address = (value = '') => value.replace(/^local(?=\/|$)/, localHost);

export const settings = {
  /** scenes that are not built yet say so, and native events can be raised by hand */
  development: __DEV__ || env.EXPO_PUBLIC_APP_API_HOST === 'local',
  appApiHost: address(env.EXPO_PUBLIC_APP_API_HOST),
  analyticsHost: address(env.EXPO_PUBLIC_ANALYTICS_HOST),
  trackerHost: address(env.EXPO_PUBLIC_TRACKER_HOST),
  gpsHost: address(env.EXPO_PUBLIC_GPS_HOST),
  paymentHost: address(env.EXPO_PUBLIC_PAYMENT_HOST),
  imageHost: address(env.EXPO_PUBLIC_IMAGE_HOST),
  nagadHost: address(env.EXPO_PUBLIC_NAGAD_HOST),
  disbursementHost: address(env.EXPO_PUBLIC_DISBURSEMENT_HOST),
  websiteHost: address(env.EXPO_PUBLIC_WEBSITE_HOST),
  shortLinkHost: address(env.EXPO_PUBLIC_SHORT_LINK_HOST),
  userRatingsUrl: address(env.EXPO_PUBLIC_USER_RATINGS_URL),
  compilationRateUrl: address(env.EXPO_PUBLIC_COMPLETION_RATE_URL),
  tbsTermsAndConditionUrl: address(env.EXPO_PUBLIC_SALE_TERMS_URL),
  videoGuideUrl: address(env.EXPO_PUBLIC_VIDEO_GUIDE_URL),
  timestampKey: env.EXPO_PUBLIC_TIMESTAMP_KEY ?? '',
  timestampIv: env.EXPO_PUBLIC_TIMESTAMP_IV ?? '',
  codeKey: env.EXPO_PUBLIC_CODE_KEY ?? '',
  oneTimeCodeKey: env.EXPO_PUBLIC_ONE_TIME_CODE_KEY ?? '',
  tripLinkKey: env.EXPO_PUBLIC_TRIP_LINK_KEY ?? '',
  tripLinkIv: env.EXPO_PUBLIC_TRIP_LINK_IV ?? '',
  helpline: env.EXPO_PUBLIC_HELPLINE ?? '',
  storeId: env.EXPO_PUBLIC_STORE_ID ?? '',
  insurancePhone: env.EXPO_PUBLIC_INSURANCE_PHONE ?? '',
  insuranceEmail: env.EXPO_PUBLIC_INSURANCE_EMAIL ?? '',
  googleClientId: env.EXPO_PUBLIC_GOOGLE_CLIENT_ID ?? '',
  facebookClientId: env.EXPO_PUBLIC_FACEBOOK_CLIENT_ID ?? '',
  testUserId: env.EXPO_PUBLIC_TEST_USER_ID ?? '',
  testUserToken: env.EXPO_PUBLIC_TEST_USER_TOKEN ?? '',
  testUserPhone: env.EXPO_PUBLIC_TEST_USER_PHONE ?? '',
  testUserEmailFacebook: env.EXPO_PUBLIC_TEST_USER_EMAIL_FACEBOOK ?? '',
  testUserEmailGoogle: env.EXPO_PUBLIC_TEST_USER_EMAIL_GOOGLE ?? '',
};
