import { isNewerVersion } from './versions';

test.each<[unknown, boolean]>([
  ['5.2.4', true],
  ['5.3', true],
  ['5.2.3.1', true],
  ['5.10.0', true],
  ['5.2.3', false],
  ['5.2', false],
  ['4.9.9', false],
  ['NA', false],
  [null, false],
])('%s against a running 5.2.3: %s', (announced, isNewer) => {
  expect(isNewerVersion(announced, '5.2.3')).toBe(isNewer);
});
