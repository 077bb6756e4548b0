// The server hands out the latest version with the page.
export const getNewVersion = (_storeId: string): void => location.reload();
