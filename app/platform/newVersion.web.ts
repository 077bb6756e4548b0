import { openLink } from './links';

export const openStorePage = (_storeId: string, storeUrl: string): void => {
  void openLink(storeUrl);
};

// The server hands out the latest version with the page.
export const getNewVersion = (_storeId: string): void => location.reload();
