import { fireEvent, render, screen } from '@testing-library/react-native';
import { applyFirstSceneDefaults, globalState } from '#/foundation/globalState';
import { navigation } from '#/foundation/navigation';
import { qvGetCard, zaDivCard } from './payableCards';
import type { PayableHistoryItem } from './payableRecords';

const textOf = (node: any): string =>
  typeof node === 'string' ? node : [node?.children ?? []].flat().map(textOf).join('|');

const moment = { createdOn: '2024-01-05 22:04:00', amount: 100 };
const credit = { ...moment, bidding_credit_trip: 1 };

beforeEach(() => {
  applyFirstSceneDefaults();
  globalState.lan = 'eng';
});

it.each([
  [
    zaDivCard,
    { ...moment, type: 'referral_in' },
    /^রেফারেল.*\|Account balance, 05 Jan 2024, 10:04pm\|\+ ৳100$/,
  ],
  [
    zaDivCard,
    { ...moment, type: 'owner_gets_addition', title: 'Cash Out' },
    /সংশোধন.*\|#7\|.*\+ ৳100$/,
  ],
  [zaDivCard, { ...credit, type: 'owner_gets_addition', title: 'x' }, /উত্তোলন করা হয়েছে.*- ৳100$/],
  [zaDivCard, { ...credit, type: 'Advance Cash Out' }, /^আডভান্স.*- ৳100$/],
  [zaDivCard, { ...moment, type: 'Advance Cash Out' }, /^$/],
  [
    zaDivCard,
    { ...moment, title: 'QV Settlement', isIn: 0, payment_method: 'bank', transaction_id: 77 },
    /Bank - 77, 05 Jan/,
  ],
  [
    zaDivCard,
    { ...moment, title: 'QV Settlement', isIn: 1, payment_method: 'bkash', transaction_id: 77 },
    /\|Account balance, 05 Jan/,
  ],
  [
    qvGetCard,
    { ...moment, inType: 'nagad', trnxID: 'N1' },
    /\* Nagad payment, 05.01.2024, 10:04pm, N1\| ৳100$/,
  ],
  [
    qvGetCard,
    { ...moment, inType: 'free', trnxID: '0', receipt_no: 'R1' },
    /\| 05.01.2024, 10:04pm, \| ৳100\|See receipt$/,
  ],
] as [typeof zaDivCard, PayableHistoryItem, RegExp][])('%p shows %j', (card, item, texts) => {
  render(<>{card({ tripID: 7, ...item })}</>);
  expect(textOf({ children: screen.toJSON() }).replace(/\|+/g, '|').replace(/^\|/, '')).toMatch(
    texts,
  );
});
