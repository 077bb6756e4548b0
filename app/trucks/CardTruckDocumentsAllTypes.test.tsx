import { render, screen } from '@testing-library/react-native';
import { globalState } from '#/foundation/globalState';
import { i18n, type TextKey } from '#/foundation/i18n';
import {
  CardTruckDocumentsAllTypes,
  describeTruck,
  type TruckCardProps,
} from './CardTruckDocumentsAllTypes';

const open = 'খোলা';

test.each([
  ['TATA', 7518, open, 'TATA, 7.5 ton 18 feet, খোলা'],
  ['fleet_default', 7518, open, '7.5 ton 18 feet, খোলা'],
  [undefined, 7518, undefined, '7.5 ton 18 feet '],
  ['TATA', undefined, open, 'TATAখোলা'],
  ['TATA', null, open, 'TATA, খোলা'],
  ['TATA', null, '', 'TATA '],
])('%s, %s, %s', (TruckModel, TruckType, TruckShape, line) => {
  globalState.lan = 'eng';
  expect(describeTruck({ TruckModel, TruckType, TruckShape })).toBe(line);
});

test('a dump truck has no comma before what follows', () => {
  globalState.lan = 'bng';
  const dumpTruck = { TruckModel: 'TATA', TruckType: 120006 };
  expect(describeTruck(dumpTruck)).toBe('TATA, ডাম্প ট্রাক, ৬ চাকা ');
  expect(describeTruck({ ...dumpTruck, TruckShape: open })).toBe('TATA, ডাম্প ট্রাক, ৬ চাকা খোলা');
});

const verified = { TruckCategory: 'verified' };
const signs = ['Badge_Verified', 'Truck_Dekhun', 'Truck_Edit', 'Button_Upload'] as const;

test.each<[TruckCardProps, ...TextKey[]]>([
  [verified, 'Badge_Verified', 'Truck_Dekhun'],
  [{ ...verified, map: 'false' }, 'Badge_Verified'],
  [{ ...verified, category: 'vendor' }],
  [{ ...verified, category: 'porichitoTab' }],
  [{ TruckCategory: 'auto verified', TruckPhotoStatus: 1, BRTAStatus: '2' }, 'Truck_Edit'],
  [{ TruckPhotoStatus: 2, BRTAStatus: 0 }, 'Button_Upload'],
  [{ TruckPhotoStatus: 'true', BRTAStatus: 'true' }, 'Button_Upload'],
])('%j shows %s %s', (truck, ...shown) => {
  render(<CardTruckDocumentsAllTypes {...truck} />);
  expect(signs.filter((sign) => screen.queryByText(i18n(sign)))).toEqual(shown);
});
