import assert from 'node:assert/strict';
import { arriveAt, journey, pressUntil, shown } from './journey.ts';

journey(
  'an owner reads the reviews, reports one, and finds a page of help',
  { as: '01700000001' },
  async (page, backend) => {
    const open = async (scene: string) => {
      await arriveAt(page, 'Home');
      await page.evaluate((name) => (window as any).qorvan.navigation.push(name), scene);
      await arriveAt(page, scene);
    };
    const leave = () => page.evaluate(() => (window as any).qorvan.navigation.pop());

    await open('RatingDetails');
    await shown(page, 'আপনার রেটিং এবং রিভিউ').waitFor();
    await shown(page, 'বিস্তারিত').click();
    await arriveAt(page, 'RatingAndReview');
    await shown(page, 'আপনার রিভিউ (৬৪)').waitFor();
    await page.getByRole('combobox', { name: 'রিপোর্ট করুন' }).first().click();
    await page.getByRole('menuitem', { name: 'রিপোর্ট করুন' }).click();
    await shown(page, 'আপনার রিপোর্টটি জমা হয়েছে').waitFor();
    const reports = backend.requests.filter(({ key }) => key.endsWith('review/report'));
    assert.equal(reports.length, 1);
    await leave();
    await leave();

    await open('Help');
    const store = page.context().waitForEvent('page');
    await shown(page, 'অ্যাপকে রেটিং দিন').click();
    await (await store).close();
    await pressUntil(shown(page, 'সাধারণ জিজ্ঞাসা'), arriveAt(page, 'FAQ'));
    await page.frameLocator('iframe').getByText('সচরাচর জিজ্ঞাসা').last().waitFor();
  },
);
