import type { Routes } from '../routes.ts';
import { routes as bids } from './bids.ts';
import { routes as campaigns } from './campaigns.ts';
import { routes as companyTrips } from './companyTrips.ts';
import { routes as corporate } from './corporate.ts';
import { routes as engagement } from './engagement.ts';
import { routes as gps } from './gps.ts';
import { routes as gpsPackages } from './gpsPackages.ts';
import { routes as gpsSettings } from './gpsSettings.ts';
import { routes as home } from './home.ts';
import { routes as location } from './location.ts';
import { routes as maps } from './maps.ts';
import { routes as notifications } from './notifications.ts';
import { routes as olderWallet } from './olderWallet.ts';
import { routes as pages } from './pages.ts';
import { routes as payments } from './payments.ts';
import { routes as profile } from './profile.ts';
import { routes as reports } from './reports.ts';
import { routes as session } from './session.ts';
import { routes as shifting } from './shifting.ts';
import { routes as socialAccounts } from './socialAccounts.ts';
import { routes as tripboard } from './tripboard.ts';
import { routes as tripLinks } from './tripLinks.ts';
import { routes as tripLists } from './triplists.ts';
import { routes as trips } from './trips.ts';
import { routes as truckPictures } from './truckPictures.ts';
import { routes as trucks } from './trucks.ts';
import { routes as truckSale } from './trucksale.ts';
import { routes as vendor } from './vendor.ts';
import { routes as vendorTrips } from './vendorTrips.ts';
import { routes as vendorTrucks } from './vendorTrucks.ts';
import { routes as wallet } from './wallet.ts';
import { routes as withdraw } from './withdraw.ts';

export const routes: Routes = {
  ...bids,
  ...campaigns,
  ...companyTrips,
  ...corporate,
  ...engagement,
  ...gps,
  ...gpsPackages,
  ...gpsSettings,
  ...home,
  ...location,
  ...maps,
  ...notifications,
  ...olderWallet,
  ...pages,
  ...payments,
  ...profile,
  ...reports,
  ...session,
  ...shifting,
  ...socialAccounts,
  ...tripboard,
  ...tripLinks,
  ...tripLists,
  ...trips,
  ...truckPictures,
  ...trucks,
  ...truckSale,
  ...vendor,
  ...vendorTrips,
  ...vendorTrucks,
  ...wallet,
  ...withdraw,
};
