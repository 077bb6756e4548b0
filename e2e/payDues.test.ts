import assert from 'node:assert/strict';
import { payments } from '../backend/domains/payments.ts';
import { arriveAt, journey, pressUntil, shown } from './journey.ts';

journey(
  'an owner pays his dues on the page of the gateway and gets the receipt',
  { as: '01700000007' },
  async (page, backend) => {
    const press = (name: string) => page.getByRole('button', { name }).click();
    const gateway = page.frameLocator('iframe');
    await press('বকেয়া পরিশোধ করুন');
    await press('নগদ');
    const goAhead = () =>
      pressUntil(
        page.getByRole('button', { name: 'এগিয়ে যান' }),
        arriveAt(page, 'SslCommercePanel'),
      );
    await goAhead();
    await shown(gateway, '5200 taka').waitFor();

    // Whoever leaves it before he has paid still owes the same, and comes back to the same payment.
    await page.goBack();
    await arriveAt(page, 'PaymentPortal');
    await shown(page, '5200').waitFor();
    await goAhead();
    await gateway.getByRole('button', { name: 'pay' }).click();
    await gateway.getByRole('button', { name: 'ঠিক আছে' }).click();

    await arriveAt(page, 'PaymentHistoryQv');
    await shown(page, '+৳৫২০০').waitFor();
    await page.getByRole('button', { name: 'রিসিট দেখুন' }).first().click();
    await arriveAt(page, 'MoneyReceipt');
    await shown(page, '৳৫২০০').waitFor();
    assert.deepEqual(
      payments(backend.world).map(({ choice }) => choice),
      ['pay'],
    );
  },
);

journey(
  'each press of the back key leads one page back from that of bKash, and none begins another payment',
  { as: '01700000007' },
  async (page, backend) => {
    const press = (name: string) => page.getByRole('button', { name }).click();
    // The page to pay on can be used, but goes on loading for as long as he is there.
    await page.route('**/late.png', () => {});
    await page.addInitScript(() => {
      addEventListener('DOMContentLoaded', () => {
        if (location.pathname.startsWith('/gateway/')) new Image().src = '/late.png';
      });
    });
    await press('বকেয়া পরিশোধ করুন');
    await press('বিকাশ');
    await pressUntil(
      page.getByRole('button', { name: 'এগিয়ে যান' }),
      arriveAt(page, 'Balance_BkashPanel'),
    );
    await page.frameLocator('iframe').getByRole('button', { name: 'pay' }).waitFor();
    const entry = () => page.evaluate(() => history.state);
    const last = await entry();
    for (const scene of ['Balance_Payment', 'PaymentMethodSelection', 'Home']) {
      await page.goBack();
      await arriveAt(page, scene);
    }
    // An entry that is laid without a touch would be skipped, and all others with it: the next press would leave.
    assert.equal(await entry(), last);
    assert.equal(payments(backend.world).length, 1);
  },
);
