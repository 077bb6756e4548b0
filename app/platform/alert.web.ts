import { showToast } from './toast';

export const showAlert = (message: string, title = ''): void =>
  showToast([title, message].filter(Boolean).join('\n'), { long: true });
