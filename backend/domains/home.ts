import type { Owner } from '../owners.ts';
import type { Call, Routes } from '../routes.ts';
import { timeFromNow } from '../time.ts';
import { slice, type World } from '../world.ts';

const products = [
  ['Insurance', 'ইন্স্যুরেন্স', '/pages/insurance'],
  ['GPS Device', 'জিপিএস ডিভাইস', '/pages/gps-device'],
  ['Engine Oil', 'ইঞ্জিন অয়েল', '/pages/engine-oil'],
  ['Tire', 'টায়ার', null],
  ['Truck Buy Sell', 'ট্রাক কেনাবেচা', null],
];

const banners = [
  ['home', 'owner', 'inApp', 'referral_dashboard'],
  ['home', 'advertisement', 'inApp', 'engine oil'],
  ['home', 'advertisement', 'web', '/pages/tire'],
  ['all_trip', 'advertisement', 'inApp', 'gps device'],
  ['truck_buy_sell', 'advertisement', 'web', '09600000000'],
];

interface Notification {
  createdOn: string;
  intent: string;
  titleBangla: string;
  messageBangla: string;
  [field: string]: unknown;
}
const notifications = slice(() => new Map<Owner, Notification[]>());

/** Puts a message into the owner's list; `intent` is a kind, "/" and an id. */
export const notify = (
  world: World,
  owner: Owner,
  intent: string,
  titleBangla: string,
  messageBangla: string,
  fields = {},
) => {
  const list = notifications(world).get(owner) ?? [];
  notifications(world).set(owner, list);
  list.push({
    createdOn: timeFromNow(0),
    intent,
    titleBangla,
    messageBangla,
    status: '1',
    deviceStatus: '1',
    ...fields,
  });
};

const welcome = ({ world, owner }: Call) => {
  notify(world, owner, 'request/89000', 'নতুন ট্রিপ', 'আপনার ট্রাকের জন্য নতুন ট্রিপ এসেছে');
  notify(world, owner, 'truck/1', 'ট্রাক ভেরিফাইড', 'আপনার ট্রাকটি ভেরিফাই করা হয়েছে');
  notify(world, owner, 'campaign/7', 'বন্ধুকে জানান', 'রেফার করে জিতে নিন ১০০ টাকা', {
    intentId: 7,
    landingPage: 'referral_dashboard',
  });
};

export const routes: Routes = {
  'POST qvtracker/app/allServices': ({ origin }) =>
    products.map(([product_name, product_name_bng, page]) => ({
      product_name,
      product_name_bng,
      product_url: page && origin + page,
      product_type: page ? 'web' : product_name === 'Tire' ? 'coming' : 'truck_buy_sell_service',
    })),

  'GET notify/getLatestAppVersion': {
    open: true,
    answer: () => ({ ownerRecord: [{ latest_app_version: '5.2.3' }] }),
  },
  'POST notify/getInAppNotification': (call) => {
    const { world, owner, body } = call;
    const isFirst = !notifications(world).has(owner);
    if (isFirst) welcome(call);
    const list = notifications(world).get(owner) ?? [];
    return isFirst ? list : list.filter(({ createdOn }) => createdOn > body.createdOn);
  },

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
