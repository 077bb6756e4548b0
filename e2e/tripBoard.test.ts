import assert from 'node:assert/strict';
import { openTrips } from '../backend/domains/trips.ts';
import { arriveAt, journey } from './journey.ts';

journey(
  'the board goes on below, and stands still while trips come in above',
  { as: '01700000001' },
  async (page, backend) => {
    await page.getByRole('button', { name: 'সকল ট্রিপ' }).click();
    await arriveAt(page, 'HomeAllTrips');
    const cards = page.getByRole('link');
    await cards.first().waitFor();
    await page.getByRole('progressbar').waitFor({ state: 'hidden' });

    await page.mouse.move(180, 400);
    const card = cards.filter({ hasText: 'বিড করুন' }).last();
    for (let screen = 0; screen < 20; screen += 1) {
      await page.mouse.wheel(0, 600);
      await page.waitForTimeout(300);
      const place = await card.boundingBox();
      assert.ok(place && place.y + place.height > 740, `the list ended after ${screen} screens`);
    }

    const trips = openTrips(backend.world);
    trips.unshift({ ...trips[0], request_id: 90100, request_id_to_show: 'M90100' });
    const shown = () =>
      page.evaluate(() =>
        [250, 450, 650].map((y) => {
          const read = document.elementFromPoint(100, y)?.closest<HTMLElement>('[role=link]');
          return [read?.textContent, Math.round(read?.getBoundingClientRect().top ?? 0)];
        }),
      );
    const before = await shown();
    await page.evaluate(() => (window as any).qorvan.emit('truckListUpdate'));
    await page.getByRole('button', { name: 'নতুন' }).waitFor();
    assert.deepEqual(await shown(), before);
    await page.getByRole('button', { name: 'নতুন' }).click();
    await page.getByText('এখনই').first().waitFor();
  },
);
