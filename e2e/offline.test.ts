import assert from 'node:assert/strict';
import { arriveAt, journey } from './journey.ts';

journey('a scene opens once the internet is back', { as: '01700000001' }, async (page) => {
  await page.getByText('২৪৫০').first().waitFor();
  // Home may still be loading, and would complain.
  await page.route(
    /HomeAllTrips-\w+\.js/,
    async (route) => {
      await page.context().setOffline(true);
      await route.abort();
    },
    { times: 1 },
  );
  await page.getByText('সকল ট্রিপ').click();
  await page.getByText('ইন্টারনেট সংযোগ নেই').waitFor();
  await page.context().setOffline(false);
  await page.getByText('ট্রিপ ধরুন').first().waitFor();
});

journey(
  'a page whose files a new release has replaced is loaded anew, but not without end',
  { as: '01700000001' },
  async (page) => {
    const openProfile = async () => {
      await arriveAt(page, 'Home');
      await page.evaluate(() => (window as any).qorvan.navigation.push('Profile'));
    };
    let loads = 0;
    page.on('load', () => {
      loads += 1;
    });
    // Many servers answer with the application's page where there is no file.
    await page.route(/Profile-\w+\.js/, (route) =>
      route.request().method() === 'HEAD'
        ? route.fulfill({ contentType: 'text/html' })
        : route.abort(),
    );
    await openProfile();
    await page.waitForEvent('load');
    await openProfile();
    await page.getByRole('progressbar').waitFor();
    await page.waitForRequest(/Profile-\w+\.js/);
    await page.waitForRequest(/Profile-\w+\.js/);
    await page.getByRole('button', { name: 'ফিরে যান' }).click();
    await page.unrouteAll();
    await openProfile();
    await page.getByText('আব্দুর রহিম').waitFor();
    assert.equal(loads, 1);
  },
);
