import { fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { counterText } from '#/components/badges/Counter';
import { globalState } from '#/foundation/globalState';
import { CardSlot, CardSlotSmall } from './SlotTiles';

test.each([
  [undefined, undefined],
  [0, undefined],
  [-3, undefined],
  ['x', undefined],
  [7, '৭'],
  ['99', '৯৯'],
  [100, '৯৯+'],
])('a counter of %p reads %p', (count, text) => {
  globalState.lan = 'bng';
  expect(counterText(count)).toBe(text);
});

test('a double tap opens one tile, whichever tiles it hits', () => {
  jest.useFakeTimers();
  jest.advanceTimersByTime(5000);
  const opened: string[] = [];
  render(
    <View>
      <CardSlot title="trips" onPress={() => opened.push('trips')} />
      <CardSlotSmall title="tyres" animation="slideInUp" onPress={() => opened.push('tyres')} />
      <CardSlot title="busy" disableOpacity={1} onPress={() => opened.push('busy')} />
    </View>,
  );
  const press = (title: string) => fireEvent.press(screen.getByText(title));

  press('busy');
  press('trips');
  press('tyres');
  expect(opened).toEqual(['trips']);

  jest.advanceTimersByTime(2000);
  press('tyres');
  expect(opened).toEqual(['trips', 'tyres']);
});
