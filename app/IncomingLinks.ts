import { HouseShiftingService } from '#/corporate/HouseShiftingService';
import { navigation } from '#/foundation/navigation';
import { settings } from '#/foundation/settings';
import { CampaignService } from '#/shell/CampaignService';
import { openSalePost } from '#/shell/openSalePost';
import { TripLinkShare } from '#/shell/TripLinkShare';

// Nothing of this has a dialog to show.
const root = {};

const campaigns = new CampaignService(root, 'App');
const trips = new TripLinkShare();
const houseShifting = new HouseShiftingService(root, 'App');

const notificationPage = '/bn-7-things-to-consider-before-renting-truck';

/** Opens what a link of ours names; false when it names nothing here. */
const open = (link: string): boolean => {
  if (link.startsWith(settings.websiteHost + notificationPage)) {
    navigation.push('Notification');
    return true;
  }
  if (!link.includes(settings.shortLinkHost)) return false;
  if (link.includes('tbs')) {
    const id = link.split('/').pop() ?? '';
    if (!Number.isNaN(Number(id))) openSalePost(id, root, 'App', true);
    return true;
  }
  if (!link.includes('trip-share')) return false;
  trips.checkTripExist(link).catch((error: unknown) => console.warn('An error occurred', error));
  return true;
};

export const followLink = (link: string) => {
  if (!open(link)) campaigns.postIfAppAlreadyInstalled(true, link);
};
export const followStartLink = (link: string | null) => {
  if (link) open(link);
};
export const reportStart = () => campaigns.postIfAppAlreadyInstalled(false);
export const askHouseShiftingPool = () => houseShifting.getHouseShiftingPoolInfo();
