import { createCipheriv } from 'node:crypto';
import type { Routes } from '../routes.ts';
import type { World } from '../world.ts';
import { corporateTrips, houseShiftingTrips } from './corporate.ts';
import { openTrips } from './trips.ts';
import { vendorOrders } from './vendor.ts';

const setting = (name: string) => process.env[`EXPO_PUBLIC_${name}`] ?? '';

const seal = (trip: object) => {
  const [key, vector] = [setting('TRIP_LINK_KEY'), setting('TRIP_LINK_IV')];
  const cipher = createCipheriv('aes-256-cbc', Buffer.from(key), Buffer.from(vector));
  return cipher.update(JSON.stringify(trip), 'utf8', 'base64') + cipher.final('base64');
};

export const tripLink = (trip: {
  trip_category: string;
  trip_type: string;
  request_id: number | string;
}) => `${setting('SHORT_LINK_HOST')}/trip-share/${seal(trip)}`;

const waiting: Record<string, (world: World) => Record<string, any>[]> = {
  marketplace: openTrips,
  corporate: corporateTrips,
  house_shifting: houseShiftingTrips,
  saas: vendorOrders,
};

export const routes: Routes = {
  'POST appApi/tripLinkGenerate': ({ body }) => ({ qv_status: 1000, trip_link: tripLink(body) }),
  'POST appApi/tripLinkValidation': ({ body, world, owner }) => {
    const { trip_category, request_id } = body;
    if (trip_category === 'saas' && owner.info.user_type_category !== 'vendor') {
      return { qv_status: 3150 };
    }
    const isOpen = waiting[trip_category]?.(world).some(
      (trip) => String(trip.order_id ?? trip.request_id) === String(request_id),
    );
    return { qv_status: isOpen ? 1000 : 3152 };
  },
};
