import type { Routes } from '../routes.ts';

const products = [
  ['Insurance', 'ইনস্যুরেন্স', '/pages/insurance'],
  ['GPS Device', 'জিপিএস ডিভাইস', '/pages/gps-device'],
  ['Engine Oil', 'ইঞ্জিন অয়েল', '/pages/engine-oil'],
  ['Tire', 'টায়ার', null],
  ['Truck Buy Sell', 'ট্রাক বেচাকেনা', null],
];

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
};
