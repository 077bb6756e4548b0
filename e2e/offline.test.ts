import { journey } from './journey.ts';

journey('a scene opens once the internet is back', { as: '01700000001' }, async (page) => {
  await page.getByText('২৪৫০').first().waitFor();
  await page.context().setOffline(true);
  await page.getByText('সকল ট্রিপ').click();
  await page.getByText('ইন্টারনেট সংযোগ নেই').waitFor();
  await page.context().setOffline(false);
  await page.getByText('ট্রিপ ধরুন').first().waitFor();
});
