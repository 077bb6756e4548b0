import type { PlaceRequest } from '#/corporate/HouseShiftingService';
import type { TripRecord } from '#/foundation/records';
import type { PortLocationRecord } from '#/location/PortLocationTable';
import {
  type DivisionOption,
  getDivisionDistrictThanaUnionOrArea,
  type PlaceOption,
} from '#/location/placeNames';

/** Where the trips of a list may load and unload, and which of the two choosers is open. */
export interface PlaceFilterState {
  clickedLoad: boolean;
  clickedUnload: boolean;
  loadLocationFirstLayerSelected: DivisionOption | null;
  loadLocationSecondLayerSelected: PlaceOption | null;
  filteredLoadPortLocation?: PortLocationRecord[];
  unloadLocationFirstLayerSelected: DivisionOption | null;
  unloadLocationSecondLayerSelected: PlaceOption | null;
  filteredUnloadPortLocation?: PortLocationRecord[];
}
export const noPlaces: PlaceFilterState = {
  clickedLoad: false,
  clickedUnload: false,
  loadLocationFirstLayerSelected: null,
  loadLocationSecondLayerSelected: null,
  unloadLocationFirstLayerSelected: null,
  unloadLocationSecondLayerSelected: null,
};

/** The choices above the marketplace list. */
export interface BoardFilterState extends PlaceFilterState {
  clickedOthers: boolean;
  /** the truck size */
  othersSelected: string | null;
}

export type Side = 'load' | 'unload';
const fields = {
  load: {
    clicked: 'clickedLoad',
    division: 'loadLocationFirstLayerSelected',
    place: 'loadLocationSecondLayerSelected',
    ports: 'filteredLoadPortLocation',
  },
  unload: {
    clicked: 'clickedUnload',
    division: 'unloadLocationFirstLayerSelected',
    place: 'unloadLocationSecondLayerSelected',
    ports: 'filteredUnloadPortLocation',
  },
} as const;

export const choiceOf = (side: Side, filter: PlaceFilterState) => ({
  isOpen: filter[fields[side].clicked],
  division: filter[fields[side].division],
  place: filter[fields[side].place],
  ports: filter[fields[side].ports],
});

/** Cities count as divisions; they are made of unions where divisions are made of districts. */
export const isCity = ({ division_id }: DivisionOption) => [512, 513].includes(division_id);
export const idOf = (division: DivisionOption, place: PlaceOption) =>
  isCity(division) ? place.union_id : place.district_id;
export const nameOf = (division: DivisionOption, place: PlaceOption) =>
  isCity(division) ? place.union_name_bng : place.district_name_bng;

/** The change that a choice of a division makes; none takes the choice back. */
export const chooseDivision = (side: Side, division: DivisionOption | null) => {
  const { clicked, ...choice } = fields[side];
  if (!division) return { [choice.division]: null, [choice.place]: null };
  if (division.division_id !== 0) return { [choice.division]: division };
  return { [clicked]: false, [choice.division]: null, [choice.place]: null };
};

export const choosePlace = (
  side: Side,
  division: DivisionOption,
  place: PlaceOption | null,
  ports?: PortLocationRecord[],
) => {
  const { clicked, ...choice } = fields[side];
  if (!place) return { [choice.place]: null, [choice.ports]: undefined };
  const isWhole = Number(idOf(division, place)) === 0;
  return { [clicked]: false, [choice.place]: isWhole ? null : place, [choice.ports]: ports };
};

/** What the filter bar says of one side; nothing while the owner hasn't chosen. */
export const placeLabel = (side: Side, filter: PlaceFilterState): string | undefined => {
  const { division, place } = choiceOf(side, filter);
  if (!division) return undefined;
  return (place && nameOf(division, place)) || division.division_name_bng;
};

const requestFields = {
  load: {
    division: ['pickDivisionId', 'pickDistrictId', 'isPortForPickDivision'],
    city: ['pickThanaId', 'pickUnionId', 'isPortForPickThana'],
  },
  unload: {
    division: ['dropDivisionId', 'dropDistrictId', 'isPortForDropDivision'],
    city: ['dropThanaId', 'dropUnionId', 'isPortForDropThana'],
  },
};

/** The fields by which trips of one side's choice are asked for; "NA" is any. */
export const placeRequestFields = (side: Side, filter: PlaceFilterState): PlaceRequest => {
  const names = requestFields[side];
  const request: PlaceRequest = Object.fromEntries(
    [...names.division, ...names.city].map((name) => [name, 'NA']),
  );
  const { division, place, ports } = choiceOf(side, filter);
  if (!division) return request;
  const [whole, part, port] = isCity(division) ? names.city : names.division;
  request[whole] = division.division_id;
  if (place && ports?.length) request[port] = 'YES';
  else if (place) request[part] = idOf(division, place) ?? 'NA';
  return request;
};

const placeOf = ({ pick_area_id, pick_union_id, drop_area_id, drop_union_id }: TripRecord) => ({
  load: { area_id: Number(pick_area_id), union_id: Number(pick_union_id) },
  unload: { area_id: Number(drop_area_id), union_id: Number(drop_union_id) },
});

/** Whether a trip is one of those that the choice asks for; where its place is unknown, it may be. */
export const fitsPlace = (side: Side, filter: PlaceFilterState, trip: TripRecord): boolean => {
  const { division, place, ports } = choiceOf(side, filter);
  if (!division) return true;
  const { area_id, union_id } = placeOf(trip)[side];
  const [row] = getDivisionDistrictThanaUnionOrArea(area_id ? { area_id } : { union_id }) ?? [];
  if (!row) return true;
  const [whole, part] = isCity(division)
    ? [row.thana_id, row.union_id]
    : [row.division_id, row.district_id];
  if (whole !== division.division_id) return false;
  if (ports?.length) return ports.some((port) => port.area_id === row.area_id);
  return !place || part === Number(idOf(division, place));
};
