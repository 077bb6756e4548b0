import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { geofences } from '../backend/domains/geofences.ts';
import { fixOf } from '../backend/domains/gps.ts';
import { trucks } from '../backend/domains/trucks.ts';
import { arriveAt, journey, shown } from './journey.ts';

const owner = { as: '01700000001' };

const openSettings = async (page: Page) => {
  await arriveAt(page, 'Home');
  await page.evaluate(() => (window as any).qorvan.navigation.push('GpsTrackerLandingPage'));
  await page.getByRole('tab', { name: 'লিস্ট' }).click();
  await page.getByRole('button', { name: 'সেটিংস' }).first().click();
  await arriveAt(page, 'GpsActiveMap');
};

journey('an owner locks the engine of a truck and unlocks it', owner, async (page) => {
  await openSettings(page);
  await shown(page, 'ইঞ্জিন লক/আনলক').click();
  for (const [action, done] of [
    ['লক', 'লক'],
    ['আনলক', 'আনলক'],
  ]) {
    await shown(page, `ইঞ্জিন ${action} করতে চান?`).click();
    await shown(page, `ইঞ্জিন ${action} করুন`).click();
    await shown(page, `ইঞ্জিন ${action} হচ্ছে, কিছুক্ষন`).waitFor();
    await shown(page, `এখন ইঞ্জিন ${done} আছে`).waitFor();
  }
});

journey(
  'an owner adds a geofence and is notified when the truck enters it',
  owner,
  async (page, backend) => {
    await openSettings(page);
    await shown(page, 'জিওফেন্সিং').click();
    await shown(page, 'জিওফেন্স যোগ করুন').click();
    await arriveAt(page, 'GeoFenceSelectAddress');
    const slider = page.getByRole('slider').last();
    await slider.waitFor();
    await page.getByPlaceholder('সার্চ লোকেশন').fill('savar');
    await shown(page, 'Savar').click();
    await slider.waitFor();
    const { x, y, width, height } = (await slider.boundingBox())!;
    await page.touchscreen.tap(x + width / 2, y + height / 2);
    await shown(page, 'ঠিক আছে').click();
    await arriveAt(page, 'GeoFenceAdd');
    await shown(page, 'সেভ').click();
    await arriveAt(page, 'GeoFencing');
    await shown(page, 'Geofence 01').waitFor();
    const [sent] = backend.requests.filter(({ key }) => key.endsWith('insertGeofencing'));
    assert.equal(sent.body.radius, 5);
    assert.match(sent.body.address, /savar/i);

    const [area] = geofences(backend.world).rows;
    const truck = trucks(backend.world).find(({ truck_id }) => truck_id === area.truck_id)!;
    Object.assign(area, fixOf(backend.world, truck));
    await page.evaluate(() => (window as any).qorvan.navigation.push('GpsTrackerNotifications'));
    await shown(page, 'Geofence 01 এ ঢুকেছে').waitFor();
  },
);
