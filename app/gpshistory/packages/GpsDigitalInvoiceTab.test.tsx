import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigation } from '#/foundation/navigation';
import { printToPdf } from '#/platform/pdf';
import { renderScreen } from '#/testing/renderScreen';
import { useBackend } from '#/testing/useBackend';
import { trucksOf } from '../../../backend/domains/trucks';
import { GpsDigitalInvoiceTab } from './GpsDigitalInvoiceTab';

jest.mock('#/platform/device', () => ({ systemLevel: 33 }));
jest.mock('#/platform/pdf', () => ({ printToPdf: jest.fn(() => new Promise(() => undefined)) }));

const backend = useBackend();

it('writes a second receipt while the first is being written, but none twice at a time', async () => {
  const [{ truck_id }] = trucksOf(backend.world, backend.signIn());
  jest.spyOn(navigation, 'isInFront').mockReturnValue(true);
  renderScreen(<GpsDigitalInvoiceTab currentTruckId={truck_id} />);
  const [first, second] = await screen.findAllByText('Download');
  for (const button of [first, first, second]) fireEvent.press(button);
  await waitFor(() => expect(printToPdf).toHaveBeenCalledTimes(2));
});
