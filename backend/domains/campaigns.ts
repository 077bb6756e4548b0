import type { Routes } from '../routes.ts';

const banners = [
  ['home', 'owner', 'inApp', 'referral_dashboard'],
  ['home', 'advertisement', 'inApp', 'engine oil'],
  ['home', 'advertisement', 'web', '/pages/tire'],
  ['all_trip', 'advertisement', 'inApp', 'gps device'],
  ['truck_buy_sell', 'advertisement', 'web', '09600000000'],
];

export const routes: Routes = {
  'GET campaign/advertisement/getShipperAndOwnerBanners': ({ origin }) => ({
    qv_status: 1000,
    banner_details: banners.map(([place_to_show, audience_type, redirect_type, target], index) => ({
      banner_id: index + 1,
      sequence_id: banners.length - index,
      place_to_show,
      audience_type,
      redirect_type,
      redirect_url: target.startsWith('/') ? origin + target : target,
      banner_url: `${origin}/pictures/banner-${index + 1}.png`,
    })),
  }),
  'GET campaign/advertisement/ownerAppBannerShowConfiguration': () => ({
    qv_status: 1000,
    banner_config_details: {
      all_trip: { first_session: 10, second_session: 4 },
      truck_buy_sell: { first_session: 4, second_session: 6 },
    },
  }),

  'POST marketing_analytics/alreadyInstalledAnalytics': {
    open: true,
    answer: ({ world, body }) => {
      world.reports.push({ path: 'alreadyInstalledAnalytics', record: body });
      return { qv_status: 1000 };
    },
  },
  'POST marketing_analytics/getCampaignDetails': {
    open: true,
    answer: ({ body }) =>
      Number(body.campaignId)
        ? {
            qv_status: 1000,
            campaign: {
              app_type: 'owner app',
              link_type: 'in app',
              app_page_en: 'referral_dashboard',
            },
          }
        : { qv_status: 1001 },
  },
};
