import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { i18n } from '#/foundation/i18n';
import { callCustomerCare } from '#/foundation/platformHelpers';
import type { TripRecord } from '#/foundation/records';
import { ModalSingleButton } from './AlertDialogs';
import {
  ModalAllDayPriceConditions,
  ModalConfirmBidWithCommission,
  ModalTripCancelWarning,
  ModalTripFinish,
} from './TripDialogs';

jest.mock('#/foundation/platformHelpers', () => ({ callCustomerCare: jest.fn() }));

const calls: unknown[][] = [];
const heard =
  (name: string) =>
  (...given: unknown[]) => {
    calls.push([name, ...given]);
  };
beforeEach(() => {
  calls.length = 0;
});

const ids = { bid_id: 1, request_id: 2, truck_id: 3 };
const marketplace = ['finishtripexpress', 'finishtripbidding'];
const brokerage = ['finishBrokerageSfpTrip', 'finishtripbidding'];
const all = [...marketplace, ...brokerage, 'finishFleetTrip', 'finishTripHouseShift'];

test.each<[string, passed: string[], trip: TripRecord, finish: string, given: unknown[]]>([
  ['a bidding trip', marketplace, { ...ids, cancel_by_whom: null }, 'finishtripbidding', [1]],
  [
    'an express trip',
    marketplace,
    { ...ids, cancel_by_whom: 'na' },
    'finishtripexpress',
    [1, 2, 3],
  ],
  [
    'a corporate trip, whatever else it is',
    all,
    {
      ...ids,
      tripType: 'sfp',
      trip_category: 'corporate',
      cancel_by_whom: 'na',
      sub_type: 'fleet',
    },
    'finishBrokerageSfpTrip',
    [],
  ],
  ['a fleet trip', all, { ...ids, sub_type: 'fleet' }, 'finishFleetTrip', []],
  [
    'a house-shifting trip that looks like an express one',
    ['finishTripHouseShift'],
    { ...ids, cancel_by_whom: 'na', trip_category: 'house_shifting' },
    'finishTripHouseShift',
    [],
  ],
  [
    'a vendor trip that looks like an express one',
    brokerage,
    { ...ids, cancel_by_whom: 'na' },
    'finishtripbidding',
    [1],
  ],
])('finishes %s', (_, passed, trip, finish, given) => {
  render(
    <ModalTripFinish
      tripFinishModalVisibility
      closeModalTripFinish={heard('close')}
      tripDetails={trip}
      {...Object.fromEntries(passed.map((name) => [name, heard(name)]))}
    />,
  );
  fireEvent.press(screen.getByText(i18n('TripFinish_Yes')));
  const record = /Fleet|House/.test(finish) ? [] : [trip];
  expect(calls).toEqual([['close'], [finish, ...given, ...record]]);
});

test.each<[string, ReactElement, button: string, order: string[]]>([
  [
    'the bid confirmation',
    <ModalConfirmBidWithCommission
      key="bid"
      openBidConfirmationModal
      buttonTitle="Bid"
      closeBidConfirmationModal={heard('close')}
      buttonFunction={heard('act')}
    />,
    'Bid',
    ['close', 'act'],
  ],
  [
    'the conditions of a day',
    <ModalAllDayPriceConditions
      key="day"
      modalAllDayPriceConditionsVisibility
      closeAllDayPriceConditionsModal={heard('close')}
      buttonFunction={heard('act')}
    />,
    'ঠিক আছে',
    ['close', 'act'],
  ],
  [
    'the way to the helpline',
    <ModalTripCancelWarning
      key="call"
      modalTripCancelWarningVisibility
      closeTripCancelWarningModal={heard('close')}
    />,
    'হেল্পলাইনে কল করুন',
    ['close', 'call'],
  ],
  [
    'the dialog with one button',
    <ModalSingleButton
      key="one"
      modalVisibility
      buttonTitle="Renew"
      onPressModalButton={heard('act')}
      hideModal={heard('close')}
    />,
    'Renew',
    ['act', 'close'],
  ],
])('the order in which %s closes and acts', (_, dialog, button, order) => {
  jest.mocked(callCustomerCare).mockImplementation(heard('call'));
  render(dialog);
  fireEvent.press(screen.getByText(button));
  expect(calls.flat()).toEqual(order);
});
