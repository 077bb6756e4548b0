import { screen, waitFor } from '@testing-library/react-native';
import { i18n } from '#/foundation/i18n';
import { press } from '#/testing/press';
import { renderScreen } from '#/testing/renderScreen';
import { useBackend } from '#/testing/useBackend';
import { ServicePointList } from './ServicePointList';

const backend = useBackend();
const endpoint = 'GET qv_settlement/service_point/';
const tryAgain = i18n('ModalApi_error_tryagain');

it('offers to load the service points again after a failure, but not if there are none', async () => {
  backend.signIn();
  backend.answer(endpoint, { status: 500 });
  renderScreen(<ServicePointList />);
  // The dialog's button repeats the request once, and the list's whenever the owner presses it.
  await press(tryAgain);
  await waitFor(() => expect(backend.sentTo(endpoint)).toHaveLength(2));
  await press(tryAgain);
  backend.answer(endpoint, { body: [] });
  await press(tryAgain);
  await waitFor(() => expect(backend.sentTo(endpoint)).toHaveLength(3));
  await waitFor(() => expect(screen.queryByText(tryAgain)).toBeNull());
});
