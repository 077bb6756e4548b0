import { type LocationRecord, LocationTable } from './LocationTable';
import { PortLocationTable } from './PortLocationTable';

const layers = ['union', 'thana', 'district', 'division'] as const;

test('the built-in places keep the chain and the order that lookups rely on', () => {
  const table = LocationTable();
  const parents = new Map<string, string>();
  const broken: string[] = [];
  table.forEach((row, i) => {
    if (Object.values(row).some((value) => value === undefined || Number.isNaN(value))) {
      broken.push(`row ${row.id} lacks a field`);
    }
    if (i > 0 && row.area_id > table[i - 1].area_id) broken.push(`row ${row.id} is out of order`);
    layers.forEach((layer, above) => {
      const key = `${layer} ${row[`${layer}_id`]}`;
      const facts = [row[`${layer}_name_eng`], row[`${layer}_name_bng`]];
      const parent = layers[above + 1];
      const chain = JSON.stringify([...facts, parent && row[`${parent}_id`]]);
      if ((parents.get(key) ?? chain) !== chain) broken.push(`${key} differs in row ${row.id}`);
      parents.set(key, chain);
    });
  });
  expect(broken).toEqual([]);
  const areas = table.map((row) => row.area_id).filter((id) => id > 0);
  expect(new Set(areas).size).toBe(areas.length);
  expect(new Set(table.map((row) => row.id)).size).toBe(table.length);
  expect(table.length).toBeGreaterThan(4000);
  expect(PortLocationTable().filter((port) => !areas.includes(port.area_id))).toEqual([]);
});

test.each<Partial<LocationRecord>>([
  {
    id: 4789,
    area_id: 1144,
    area_name_eng: 'Teknaf Land Port',
    area_name_bng: 'টেকনাফ স্থলবন্দর',
    area_latitude: 20.905399322509766,
    area_longitude: 92.2782974243164,
    union_id: 4750,
    union_name_eng: 'TEKNAF PAURASHAVA',
    union_name_bng: 'টেকনাফ সদর',
    union_latitude: 20.86485039,
    union_longitude: 92.29805928,
    thana_id: 477,
    thana_name_eng: 'TEKNAF',
    thana_name_bng: 'টেকনাফ',
    district_id: 12,
    district_name_eng: 'COXSBAZAR',
    district_name_bng: 'কক্সবাজার',
    division_id: 2,
    division_name_eng: 'CHATTOGRAM',
    division_name_bng: 'চট্টগ্রাম',
  },
  { id: 89, area_id: 1136, union_id: 99, thana_name_eng: 'ASHUGANJ ', district_id: 8 },
  { id: 5561, area_id: 1101, union_id: 8378, thana_id: 513, district_id: 10, division_id: 2 },
  { id: 5076, area_id: 1088, union_id: 8198, thana_id: 512, district_id: 18, division_id: 3 },
  { id: 2370, area_id: 941, union_id: 2444, union_name_bng: 'আগানগর ', thana_id: 250 },
  { id: 5406, area_id: 483, union_id: 8229, thana_name_bng: 'ঢাকা সিটি' },
  { area_id: 1140, union_id: 963, thana_id: 108 },
  { union_id: 3229, union_name_eng: 'SREERAMPUR' },
  { union_id: 3669, union_name_eng: 'SREERAMPUR' },
  { thana_id: 396, thana_name_bng: '\u00a0রামগড়' },
  { division_id: 6, division_name_bng: 'রাজশাহী ' },
])('a place that the back end knows by its ids: %j', (place) => {
  expect(LocationTable()).toContainEqual(expect.objectContaining(place));
});
