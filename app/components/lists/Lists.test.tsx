import { fireEvent, render, screen } from '@testing-library/react-native';
import { globalState } from '#/foundation/globalState';
import { i18n } from '#/foundation/i18n';
import { ListChips } from './Lists';

const data = [
  { type: 'total', count: 12 },
  { type: 'active', count: 0 },
  { type: 'shared' },
  { type: 'new', count: 3 },
];

test.each([
  ['list', false, { total: 'সকল (১২)', active: 'চলছে (০)', shared: i18n('shared') }, 4],
  ['map', true, { total: 'সকল(১২)', active: 'চলছে(০)' }, 2],
])('the chips of the %s report what is chosen', async (_, fromMapPage, labels, amount) => {
  globalState.lan = 'bng';
  const choose = jest.fn();
  await render(<ListChips data={data} fromMapPage={fromMapPage} parentCallBack={choose} />);
  expect(choose.mock.calls).toEqual([['total']]);
  expect(screen.getAllByRole('button')).toHaveLength(amount);
  for (const [type, label] of Object.entries(labels)) {
    fireEvent.press(screen.getByText(label));
    expect(choose).toHaveBeenLastCalledWith(type);
  }
});
