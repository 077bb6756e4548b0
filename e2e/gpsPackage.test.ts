import assert from 'node:assert/strict';
import { payments } from '../backend/domains/payments.ts';
import { arriveAt, journey, pressUntil, shown } from './journey.ts';

journey(
  'an owner renews the package of a truck at the gateway and finds its receipt',
  { as: '01700000001' },
  async (page, backend) => {
    const button = (name: string) => page.getByRole('button', { name });
    const gateway = page.frameLocator('iframe');
    const open = (scene: string, params?: object) =>
      page.evaluate(([name, given]) => (window as any).qorvan.navigation.push(name, given), [
        scene,
        params,
      ] as const);
    await arriveAt(page, 'Home');
    await open('TruckListAll');
    await shown(page, '৫ দিন বাকি').waitFor();
    await button('রিনিউ').click();
    await arriveAt(page, 'StandardPackage');
    await pressUntil(button('এগিয়ে যান'), arriveAt(page, 'GpsPackagePurchase'));
    await page.getByRole('checkbox', { name: 'cm-ta-11-9014' }).click();
    await shown(page, '৳৯৬০০').waitFor();
    await pressUntil(button('নিশ্চিত করুন'), arriveAt(page, 'GpsPackagePayment'));

    const pay = () => pressUntil(button('পেমেন্ট করতে'), arriveAt(page, 'SslCommercePanel'));
    await pay();
    await shown(gateway, '9600 taka').waitFor();
    await page.goBack();
    await arriveAt(page, 'GpsPackagePayment');
    await pay();
    await gateway.getByRole('button', { name: 'pay' }).click();
    await gateway.getByRole('button', { name: 'ঠিক আছে' }).click();
    await shown(page, 'সফল ভাবে ক্রয় করা হয়েছে').waitFor();
    await button('ঠিক আছে').click();
    await arriveAt(page, 'Home');
    const made = payments(backend.world);
    assert.deepEqual(
      made.map(({ choice }) => choice),
      ['pay'],
    );

    const [{ truckId, truckNo }] = made[0].order.truckAndPackageInfo;
    await open('GpsDigitalInvoiceTab', { currentTruckId: truckId, truckNo });
    await shown(page, '৳ ৪৮০০').waitFor();
    const receipt = page.waitForEvent('download');
    await button('Download').first().click();
    assert.match((await receipt).suggestedFilename(), /^GPS-.*\.pdf$/);

    await open('GpsTrackerLandingPage');
    await page.getByRole('tab', { name: 'লিস্ট' }).click();
    await shown(page, 'dm-ta-18-2207').waitFor();
    assert.equal(await page.getByText('৫ দিন বাকি').count(), 0);
  },
);
