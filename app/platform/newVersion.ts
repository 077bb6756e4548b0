import { openLink } from './links';

/** The page of the phone's store that tells of this program. */
export const openStorePage = (storeId: string, _storeUrl = ''): void => {
  void openLink(`market://details?id=${storeId}`);
};

/** Leads to where a newer version of this program is to be had. */
export const getNewVersion = openStorePage;
