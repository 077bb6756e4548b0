import { places } from '../places.ts';
import type { Routes } from '../routes.ts';

export const routes: Routes = {
  'POST appApi/locationVersion': {
    open: true,
    answer: ({ world }) => ({ CurrentVersion: world.locationVersion }),
  },
  'GET qv_geolocation/downloadAllLocation': {
    open: true,
    bare: true,
    answer: () => {
      const file = JSON.stringify(places());
      return new Response(file, {
        headers: {
          'content-type': 'application/json',
          'content-length': String(Buffer.byteLength(file)),
        },
      });
    },
  },
};
