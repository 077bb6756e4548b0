import { globalState } from '#/foundation/globalState';
import type { navigation } from '#/foundation/navigation';
import { callCustomerCare } from '#/foundation/platformHelpers';

/** Leads to the page on which the tracker's device is sold. */
export const buyDevice = (open: typeof navigation.push) => {
  const item = globalState.globalProductList.find(
    ({ productType }) => productType === 'gps device',
  );
  const hasPage = item?.url && item.url !== 'null';
  if (item) open(hasPage ? 'ProductDetails' : 'ProductComingSoon', { item });
  // Home hasn't heard of the products yet; the helpline sells it too.
  else callCustomerCare();
};
