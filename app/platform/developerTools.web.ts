import { AppEventBus } from './AppEventBus';
import { receiveLink } from './links.web';

/**
 * In the browser's console `qorvan.emit(event, payload)` raises a native event by hand and
 * `qorvan.open(link)` hands a link over; `more` stands beside them.
 */
export const startDeveloperTools = (more: Record<string, unknown> = {}): (() => void) => {
  if (!__DEV__ && process.env.EXPO_PUBLIC_APP_API_HOST !== 'local') return () => undefined;
  const page = window as { qorvan?: unknown };
  page.qorvan = { ...more, emit: AppEventBus.emit, open: receiveLink };
  return () => {
    delete page.qorvan;
  };
};
