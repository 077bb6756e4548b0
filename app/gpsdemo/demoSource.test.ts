import { globalState } from '#/foundation/globalState';
import { demoSource, setOut } from './demoSource';
import { GpsDemoData } from './GpsDemoData';

const ask = async (endpoint: string, payload?: object) =>
  (await demoSource.ask(endpoint, payload)).json();

test('the truck drives on whatever else is asked about it, and sets out anew for the next visitor', async () => {
  [globalState.globalSingleTruck] = GpsDemoData.truckData;
  const nextPlace = async () => {
    const [{ latitude }] = await ask('locationInfoAgainstImeiIDs');
    await ask('truckInfo');
    return latitude;
  };
  const way = GpsDemoData.LocationInfoAgainstImeiIDs.map(({ latitude }) => latitude);
  for (const latitude of [...way, way.at(-1)]) expect(await nextPlace()).toBe(latitude);
  setOut();
  expect(await nextPlace()).toBe(way[0]);
});
