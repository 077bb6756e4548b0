import { CampaignService } from '#/base/CampaignService';
import { globalState } from '#/foundation/globalState';
import { navigation } from '#/foundation/navigation';
import { settings } from '#/foundation/settings';
import { initialLink } from '#/platform/links';
import { openSalePost } from './openSalePost';
import { TripLinkShare } from './TripLinkShare';

// Nothing of this has a dialog to show.
const root = {};

const campaigns = new CampaignService(root, 'App');
const trips = new TripLinkShare();

const warn = (error: unknown) => console.warn('An error occurred', error);

const notificationPage = `${settings.websiteHost}/bn-7-things-to-consider-before-renting-truck`;

/** Opens what a link of ours names; false when it is no trip and no sale post. */
const open = (link: string): boolean => {
  // Nobody who is signed out has notifications.
  if (link.startsWith(notificationPage) && globalState.globalAccessToken) {
    if (navigation.currentScene() !== 'Notification') navigation.push('Notification');
  }
  if (!link.includes(settings.shortLinkHost)) return false;
  if (link.includes('tbs')) {
    const id = link.split('/').pop() ?? '';
    // Without a session the post would open over the sign-in.
    if (globalState.globalAccessToken && !Number.isNaN(Number(id))) {
      openSalePost(id, root, 'App', true);
    }
    return true;
  }
  if (!link.includes('trip-share')) return false;
  trips.checkTripExist(link).catch(warn);
  return true;
};

export const followLink = (link: string) => {
  if (!open(link)) campaigns.postIfAppAlreadyInstalled(true, link);
};
export const followStartLink = () => {
  initialLink()
    .then((link) => link && open(link))
    .catch(warn);
};
export const reportStart = () => campaigns.postIfAppAlreadyInstalled(false);
