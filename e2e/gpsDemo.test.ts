import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { arriveAt, journey, shown } from './journey.ts';

const push = (page: Page, scene: string) =>
  page.evaluate((name) => (window as any).qorvan.navigation.push(name), scene);
const pop = (page: Page) => page.evaluate(() => (window as any).qorvan.navigation.pop());

journey(
  'an owner without a truck sees the sample trucks, but not in the list of own trucks',
  { as: '01700000001' },
  async (page, backend) => {
    await page.route('**/truckInfoByOwnerID*', (route) =>
      route.fulfill({ json: { responseCode: 2004 } }),
    );
    await arriveAt(page, 'Home');
    await push(page, 'GpsTrackerLandingPage');
    await page.getByRole('button', { name: 'ডেমো দেখুন' }).click();
    await arriveAt(page, 'GpsTrackerLandingPageDemo');
    const before = backend.requests.length;

    await page.getByRole('tab', { name: 'লিস্ট' }).click();
    await shown(page, 'DM NA 0002').click();
    await arriveAt(page, 'GpsActiveMapDemo');
    await shown(page, '৭০', { exact: false }).waitFor();
    await push(page, 'GpsPlayBackMapDemo');
    await shown(page, 'রিপোর্ট').click();
    await shown(page, '১ ঘণ্টা ২০ মি.').waitFor();
    await page.getByRole('button', { name: 'স্টপ ১, ম্যাপে দেখুন' }).last().click();
    await arriveAt(page, 'StopLocationMapDemo');
    await pop(page);
    await arriveAt(page, 'GpsPlayBackMapDemo');
    await pop(page);
    await arriveAt(page, 'GpsActiveMapDemo');
    await pop(page);
    await arriveAt(page, 'GpsTrackerLandingPageDemo');
    await pop(page);
    await arriveAt(page, 'Home');
    const asked = backend.requests.slice(before).map(({ key }) => key);
    assert.deepEqual(
      asked.filter((key) => key.includes('qorvanGPS')),
      [],
    );

    await push(page, 'GpsTrackerLandingPage');
    await page.getByRole('button', { name: 'ডেমো দেখুন' }).waitFor();
    assert.equal(await page.getByText('DM NA 000', { exact: false }).count(), 0);
  },
);
