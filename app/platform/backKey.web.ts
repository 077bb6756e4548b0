import { AppEventBus } from './AppEventBus';

const mark = 'back key';

/** Escape and the browser's back button are the back key. */
export const startBackKey = (): (() => void) => {
  // An open dialog keeps the key from arriving here, as on a phone.
  const onKey = (event: KeyboardEvent) => {
    if (event.key === 'Escape') AppEventBus.emit('BackPressed');
  };
  // The button only moves through the history, so an entry of ours always lies on top.
  const layEntry = () => {
    if (history.state !== mark) history.pushState(mark, '');
  };
  const onButton = () => {
    layEntry();
    document.body.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
  };
  layEntry();
  window.addEventListener('keyup', onKey);
  window.addEventListener('popstate', onButton);
  return () => {
    window.removeEventListener('keyup', onKey);
    window.removeEventListener('popstate', onButton);
  };
};
