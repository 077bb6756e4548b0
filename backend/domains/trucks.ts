import type { Owner } from '../owners.ts';
import type { Routes } from '../routes.ts';
import { slice, type World } from '../world.ts';

const fleet: [truckNo: string, category: number, shape: string, verified: string][] = [
  ['dm-ta-11-4532', 5016, 'open', 'verified'],
  ['dm-ta-18-2207', 7518, 'covered van', 'verified'],
  ['cm-ta-11-9014', 15022, 'open', 'auto verified'],
  ['dm-dha-81-0056', 210020, 'open', 'verified'],
  ['dm-na-13-6718', 1007, 'open', 'pending'],
];

/** Who has proved who he is has five trucks, the last one still unverified. */
export const trucks = slice((world) =>
  world.owners
    .filter(({ info }) => info.profile_verification_status === 'verified')
    .flatMap(({ phone, info }) =>
      fleet.map(([truck_no, truck_categrory, shape, verified], index) => {
        const documented = verified !== 'pending';
        return {
          truck_id: info.user_details_id * 10 + index,
          owner_id: info.user_details_id,
          truck_no,
          truck_categrory,
          shape,
          verified,
          model_name: 'TATA',
          model: '2018',
          imei_id: index < 3 ? `86123405${info.user_details_id}00${index}` : null,
          owner_username: info.name,
          owner_phone: phone,
          brta_doc_count: documented ? 2 : 0,
          truck_doc_count: documented ? 3 : 0,
          nid_status: 'true',
          brta_status: String(documented),
          truck_photo_status: String(documented),
          invalid_trucks_row_id: info.user_details_id * 100 + index,
        };
      }),
    ),
);

export const trucksOf = (world: World, { info }: Owner) =>
  trucks(world).filter(({ owner_id }) => owner_id === info.user_details_id);
export const verifiedTrucksOf = (world: World, owner: Owner) =>
  trucksOf(world, owner).filter(({ verified }) => verified.endsWith('verified'));

export const routes: Routes = {
  'POST appApi/allAddedTruckDetails': ({ world, owner }) => trucksOf(world, owner),
  'POST appApi/getOwnerTrucks': ({ world, owner }) => verifiedTrucksOf(world, owner),
};
