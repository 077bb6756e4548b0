import { AppEventBus } from './AppEventBus';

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

/** The button only moves through the history, so the last entry is always one of ours, with the highest number. */
let top: number | null = history.state;
let knownLength = history.length;
export const layEntry = (): void => {
  top = (top ?? 0) + 1;
  history.pushState(top, '');
  knownLength = history.length;
};

/** The button would lead back through a frame, where the page before may begin another payment. */
export const coverSteps = (): void => {
  if (history.length > knownLength) layEntry();
};

/** Escape and the browser's back button are the back key. */
export const startBackKey = (): (() => void) => {
  // Its step is undone: a browser skips us with all that we lay without a touch, and the next press would leave.
  const onButton = ({ state }: PopStateEvent) => {
    if (state === top) press();
    else history.forward();
  };
  // Several: a busy page undoes no press before the next ones have come.
  while ((top ?? 0) < 3) layEntry();
  window.addEventListener('popstate', onButton);
  return () => window.removeEventListener('popstate', onButton);
};
