import table from '../app/location/data/LocationTable.json' with { type: 'json' };
import { type LocationRecord, recordsOf } from '../app/location/LocationTable.ts';

let records: LocationRecord[] | undefined;
export const places = (): LocationRecord[] => {
  records ??= recordsOf(table as unknown as LocationRecord[]);
  return records;
};
