import type { Id } from '#/foundation/records';
import type { Geofence } from '#/gps/GeofenceService';

/** The middle of an area, and while one is edited what else is known of it. */
export interface GeofencePlace {
  address: string;
  lat: number;
  lng: number;
  /** in kilometres */
  radius: number;
  id?: number;
  name?: string;
  imei_id?: Id;
}

/** Where an area begins as long as nobody knows where the owner is: the middle of Dhaka. */
export const defaultPlace: GeofencePlace = {
  address: '',
  lat: 23.778358,
  lng: 90.398159,
  radius: 3,
};

export const placeOf = (geofence: Geofence, imei_id?: Id): GeofencePlace => ({
  id: geofence.id,
  name: geofence.name,
  address: geofence.address ?? '',
  lat: Number(geofence.lat || geofence.latitude) || defaultPlace.lat,
  lng: Number(geofence.lng || geofence.longitude) || defaultPlace.lng,
  radius: Number(geofence.radius) || 0,
  imei_id,
});
