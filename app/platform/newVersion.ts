import { openLink } from './links';

/** Leads to where a newer version of this program is to be had. */
export const getNewVersion = (storeId: string): void => {
  void openLink(`market://details?id=${storeId}`);
};
