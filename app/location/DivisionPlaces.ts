import { ApiClient } from '#/foundation/api/ApiClient';
import { globalState } from '#/foundation/globalState';
import { Service } from '#/foundation/Service';
import { type DivisionOption, layerBelow, type PlaceOption } from './placeNames';

export const placeId = (division: DivisionOption, place: PlaceOption) =>
  place[`${layerBelow(division)}_id`];
export const placeName = (division: DivisionOption, place: PlaceOption) =>
  place[`${layerBelow(division)}_name_bng`];

/** Stands for every place of a division. */
const whole: PlaceOption = {
  district_id: 0,
  district_name_eng: 'ALL',
  district_name_bng: 'সকল',
  union_id: 0,
  union_name_eng: 'ALL',
  union_name_bng: 'সকল',
};

/** The places below a division by their names in one language, led by all of them. */
export const withWhole = (
  division: DivisionOption,
  places: PlaceOption[],
  language = globalState.lan,
): PlaceOption[] => {
  const field = `${layerBelow(division)}_name${language === 'bng' ? '_bng' : ''}` as const;
  const name = (place: PlaceOption) => String(place[field] ?? '');
  const byName = (a: PlaceOption, b: PlaceOption) =>
    name(a) < name(b) ? -1 : Number(name(a) > name(b));
  return [whole, ...[...places].sort(byName)];
};

/** The districts of a division and the unions of a city, as the back end has them. */
export class PlaceService extends Service {
  /** Resolves with nothing when they couldn't be had. */
  getPlaces(division: DivisionOption) {
    const isCity = layerBelow(division) === 'union';
    return this.runList<PlaceOption>({
      name: 'getPlaces',
      label: 'Places of a Division',
      endpoint: isCity ? 'placeUnion' : 'placeDistrict',
      payload: isCity ? { thanaId: division.division_id } : { divisionId: division.division_id },
      send: ApiClient.qvPostFunctionNode,
      deliver: () => {},
    });
  }
}
