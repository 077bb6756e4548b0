import { copyText } from './clipboard';
import { showToast } from './toast';

/** Where the browser has no share sheet, the text is copied and shown. */
export const shareText = async (text: string): Promise<void> => {
  if (navigator.share) {
    // It fails when the owner closes the sheet.
    await navigator.share({ text }).catch(() => undefined);
  } else {
    await copyText(text);
    showToast(text, { long: true });
  }
};
