import assert from 'node:assert/strict';
import { journey } from './journey.ts';

journey('a known owner lands on Home', { as: '01700000001' }, async (page, backend) => {
  await page.waitForFunction(() => (window as any).qorvan.navigation.currentScene() === 'Home');
  await page.getByText('২৪৫০').first().waitFor();
  assert.ok(backend.requests.some(({ key }) => key === 'POST appApi/getOwnerTrucks'));
});
