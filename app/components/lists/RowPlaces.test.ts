import { RowPlaces } from './RowPlaces';

const heightOf = (key: string) => (key === key.toUpperCase() ? 300 : 200);

/** A list of which everything has been drawn; rows in capitals are 300 high, the others 200. */
const listOf = (keys: string, offset: number) => {
  const places = new RowPlaces(500);
  places.change([...keys], false);
  places.measured([...keys].map((key) => [key, heightOf(key)]));
  places.scrolled(offset);
  return places;
};

it.each<[string, from: string, to: string, offset: number, place: number, unseen?: string]>([
  ['one comes in above', 'abcdefg', 'Nabcdefg', 450, 750, 'N'],
  ['one comes in above who reads at the top', 'abcdefg', 'Nabcdefg', 0, 300, 'N'],
  ['one goes above', 'aBcdefg', 'acdefg', 700, 400],
  ['the first one goes at the top', 'Abcdefg', 'bcdefg', 0, 0],
  ['the one that is read goes', 'abcdefg', 'abdefg', 450, 250],
  ['one comes in below', 'abcdefg', 'abcdeNfg', 450, 450],
  ['others are in their place', 'abcdefg', 'hijklmn', 450, 450],
])('holds what is in sight when %s', (_, from, to, offset, place, unseen = '') => {
  const places = listOf(from, offset);
  places.change([...to], true);
  places.measured([...to].map((key) => [key, heightOf(key)]));
  expect(places.place).toBe(place);
  expect([...places.unseen].join('')).toBe(unseen);
});

it('remembers what has come in above until it was seen or is gone again', () => {
  const places = listOf('abcdefg', 450);
  places.change([...'Nabcdefg'], true);
  places.scrolled(places.place);
  places.change([...'MNabcdefg'], true);
  places.scrolled(places.place);
  places.change([...'Nabcdefg'], true);
  expect([...places.unseen]).toEqual(['N']);
  places.scrolled(150);
  expect(places.unseen.size).toBe(0);
});
