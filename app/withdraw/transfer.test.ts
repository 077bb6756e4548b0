import { waitFor } from '@testing-library/react-native';
import { globalState } from '#/foundation/globalState';
import { navigation, routing } from '#/foundation/navigation';
import { clearStorage } from '#/foundation/storage';
import { AppEventBus } from '#/platform/AppEventBus';
import { madeUp } from '#/testing/madeUpScenes';
import { useBackend } from '#/testing/useBackend';
import { book, ledgersOf } from '../../backend/ledgers';
import { type DisbursementOrder, DisbursementService } from './DisbursementService';
import { sentTransfer } from './sentTransfer';
import { tellWithdrawalEnd } from './waysBack';

const backend = useBackend();
const endpoint = 'POST payment-module/nagad/singleDisbursement';
const order: DisbursementOrder = { method: 'nagad', accountNo: '01800000002', amount: '100' };

const told: [event: string, payload: any][] = [];
for (const event of [
  'onDisbursementSuccess',
  'onDisbursementFailure',
  'onDisburseAuthorizationFailure',
  'onApiError',
] as const) {
  AppEventBus.addListener(event, (payload) => told.push([event, payload]));
}
const onApiError = (error?: unknown) => AppEventBus.emit('onApiError', error);
const service = () => new DisbursementService({ checkErrorNetOrApi: onApiError }, 'test');

const road = [
  'ScreenRoute',
  'PaymentHistoryQvTransport',
  'DisbursementPinVerification',
  'DisbursementProcessing',
];
const go = (step: () => void) => {
  step();
  routing.drawn();
};

beforeEach(async () => {
  told.length = 0;
  clearStorage();
  backend.signIn();
  const answer = await service().verifyPin('1234');
  globalState.globalDisbursmentToken = answer.disbursment_token;
  go(() => routing.start([...road, 'Notification'], road[0]));
  for (const scene of road.slice(1)) go(() => madeUp.push(scene));
});

const QV = (reasonDetails: string) => ({ reason: 'QV', reasonDetails });
test.each([
  [{ qv_status: '1000' }, 'onDisbursementSuccess', order],
  [{ qv_status: 3612 }, 'onDisbursementFailure', { reason: 'not_enough_balance' }],
  [{ qv_status: 8513 }, 'onDisbursementFailure', QV('duplicate_request')],
  [{ qv_status: 3613 }, 'onDisbursementFailure', QV('insufficient_balance')],
  [{ qv_status: 7, qv_message_bng: 'না' }, 'onDisbursementFailure', { reason: 'না' }],
  [{ qv_status: 7 }, 'onDisbursementFailure', { reason: null }],
])(
  'the answer %j takes the owner back to the history, which hears of it',
  async (body, event, payload) => {
    backend.answer(endpoint, { body });
    await service().disburseViaMFS(order);
    await waitFor(() => expect(told).toEqual([[event, payload]]));
    expect(navigation.currentScene()).toBe('PaymentHistoryQvTransport');
  },
);

test('a PIN that has grown too old is asked for again', async () => {
  const body = { qv_status: 401 };
  backend.answer(endpoint, { status: 401, body });
  await service().disburseViaMFS(order);
  await waitFor(() => expect(told).toEqual([['onDisburseAuthorizationFailure', { reason: body }]]));
  expect(navigation.currentScene()).toBe('DisbursementPinVerification');
});

test.each([
  ['elsewhere', ['Notification']],
  // From the ledger he may look at the running transfer, on a page like the one that sent it.
  ['to the ledger', ['PaymentHistoryQvTransport', 'DisbursementProcessing']],
])('an answer waits for an owner who has gone %s meanwhile', async (_, scenes) => {
  backend.answer(endpoint, { body: { qv_status: 1000 } });
  for (const scene of scenes) go(() => madeUp.push(scene));
  await service().disburseViaMFS(order);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(navigation.currentScene()).toBe(scenes.at(-1));
  for (const _ of scenes) go(navigation.pop);
  await waitFor(() =>
    expect(navigation.routes().map(({ name }) => name)).toEqual(road.slice(0, 2)),
  );
  expect(told).toEqual([['onDisbursementSuccess', order]]);
});

test('a history that only now opens hears how the withdrawal has ended, once it listens', async () => {
  backend.answer(endpoint, { body: { qv_status: 1000 } });
  go(() => routing.start(road, road[0]));
  go(() => madeUp.push('DisbursementProcessing'));
  await service().disburseViaMFS(order);
  await waitFor(() => expect(navigation.currentScene()).toBe('PaymentHistoryQvTransport'));
  expect(told).toEqual([]);
  const routeKey = navigation.routes().at(-1)?.key;
  tellWithdrawalEnd(routeKey);
  tellWithdrawalEnd(routeKey);
  expect(told).toEqual([['onDisbursementSuccess', order]]);
});

test('whoever has left is not disturbed, and can withdraw again', async () => {
  backend.answer(endpoint, { body: { qv_status: 1000 } });
  go(() => madeUp.popTo('PaymentHistoryQvTransport'));
  await service().disburseViaMFS(order);
  expect(told).toEqual([]);
  expect(await service().getOpenTransfer()).toBeNull();
});

test('a transfer runs from the moment it is sent, though the back end knows nothing of it', async () => {
  let arrive = (_: object) => {};
  backend.answer(endpoint, () => new Promise<object>((resolve) => (arrive = resolve)));
  const transfer = service().disburseViaMFS(order);
  await waitFor(() => expect(backend.sentTo(endpoint)).toHaveLength(1));
  expect(await service().getDisburseRequestStatus()).toBe('requested');
  expect(await (await service().getOpenTransfer())?.findOut()).toBeUndefined();
  arrive({ qv_status: 1000 });
  await transfer;
  expect(await service().getDisburseRequestStatus()).toBeNull();
});

describe.each([
  ['a lost answer', { status: 504 }],
  ['a failure of the back end', { status: 500, body: { qv_status: 5000 } }],
])('after %s', (_, lost) => {
  const statusOf = 'GET payment-module/nagad/disbursement-status';
  const status = (word?: string) =>
    backend.answer(statusOf, { body: { payment_request_status: word } });
  const outcome = async () => (await service().getOpenTransfer())?.findOut();

  beforeEach(async () => {
    backend.answer(endpoint, lost);
    await service().disburseViaMFS(order);
    expect(told).toEqual([['onApiError', undefined]]);
  });

  test('nothing is sent again until it is known that nothing was paid', async () => {
    await service().disburseViaMFS(order);
    expect(backend.sentTo(endpoint)).toHaveLength(1);

    status('requested');
    expect(await outcome()).toBeUndefined();
    backend.setOnline(false);
    expect(await outcome()).toBeUndefined();

    backend.setOnline(true);
    for (const nothing of [{ status: 403 }, { body: null }]) {
      backend.answer(statusOf, nothing);
      expect(await outcome()).toBeUndefined();
    }
    status();
    expect(await outcome()).toBe(false);
    await sentTransfer.forget();
    await service().disburseViaMFS(order);
    expect(backend.sentTo(endpoint)).toHaveLength(2);
  });

  test('the ledger tells that the money has been paid, or booked back', async () => {
    const row = { transaction_type: 'withdraw_disburse', transaction_mode: 'out' };
    const [owner] = backend.world.owners;
    book(backend.world, owner, 'qv_transport', -100, row);
    // The clock of the back end may be slow.
    const [booked] = ledgersOf(backend.world, owner).qv_transport.rows;
    booked.create_date = new Date(Date.now() - 3_600_000).toISOString();
    expect(await outcome()).toBe(true);
    // Another phone of his withdraws too, in vain.
    book(backend.world, owner, 'qv_transport', -50, row);
    book(backend.world, owner, 'qv_transport', 50, { ...row, transaction_mode: 'in' });
    expect(await outcome()).toBe(true);
    book(backend.world, owner, 'qv_transport', 100, { ...row, transaction_mode: 'in' });
    expect(await outcome()).toBe(false);
  });
});
