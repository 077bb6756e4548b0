import assert from 'node:assert/strict';
import { arriveAt, journey } from './journey.ts';

journey(
  'an owner bids through a lost connection, changes the bid and sees it on the board',
  { as: '01700000001' },
  async (page, backend) => {
    const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
    const field = page.getByRole('textbox', { name: 'আপনার বিড' });
    await press('সকল ট্রিপ');
    await page.getByText('বিড করুন').first().click();
    await arriveAt(page, 'TripDetailsMarketplaceBidOngoing');

    await field.fill('80');
    await page.context().setOffline(true);
    await field.press('End');
    await field.pressSequentially('00');
    await press('এগিয়ে যান');
    await press('আবার চেষ্টা করুন');
    await page.context().setOffline(false);
    assert.equal(await field.inputValue(), '8000');
    await press('এগিয়ে যান');
    await page.getByText('৳৮৪০০').waitFor();
    await press('বিড করুন');
    await page.getByText('এই ট্রিপে আপনি ৮৪০০ টাকা বিড করেছেন').waitFor();

    await press('পরিবর্তন করুন');
    await field.fill('9000');
    await press('এগিয়ে যান');
    await press('বিড করুন');
    await page.getByText('এই ট্রিপে আপনি ৯৪৫০ টাকা বিড করেছেন').waitFor();

    await page.goBack();
    await arriveAt(page, 'HomeAllTrips');
    await page.getByText('এই ট্রিপে আপনি ৯৪৫০ টাকা বিড করেছেন').waitFor();
    const sent = (endpoint: string) => backend.requests.filter(({ key }) => key.endsWith(endpoint));
    assert.equal(sent('ownerNewBidCreate').length, 1);
    assert.equal(sent('ownerBidAmountUpdate').length, 1);
  },
);
