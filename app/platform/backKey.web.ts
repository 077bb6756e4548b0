import { AppEventBus } from './AppEventBus';

const mark = 'back key';

/** What lies over the scenes, the uppermost last: the key belongs to that alone, as on a phone. */
const layers: (() => void)[] = [];

/** Gives the key to a layer until the returned function is called. */
export const holdBackKey = (onBack: () => void): (() => void) => {
  layers.push(onBack);
  return () => {
    layers.splice(layers.indexOf(onBack), 1);
  };
};

const press = () => {
  const onBack = layers.at(-1);
  if (onBack) onBack();
  else AppEventBus.emit('BackPressed');
};

// Caught on its way in: `Modal` would keep it while a layer slides in, and for a while after it has gone.
const onKey = (event: KeyboardEvent) => {
  if (event.key !== 'Escape') return;
  event.stopPropagation();
  press();
};
window.addEventListener('keyup', onKey, true);

/** The button only moves through the history, so an entry of ours always lies on top. */
export const layEntry = (): void => history.pushState(mark, '');

/** Escape and the browser's back button are the back key. */
export const startBackKey = (): (() => void) => {
  const onButton = () => {
    // Even over another of ours: below that one may be steps of a frame that has gone, which nobody hears of.
    layEntry();
    press();
  };
  if (history.state !== mark) layEntry();
  window.addEventListener('popstate', onButton);
  return () => window.removeEventListener('popstate', onButton);
};
