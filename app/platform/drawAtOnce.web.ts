// @ts-expect-error It brings no types along.
import { flushSync } from 'react-dom';

/** A browser would first do whatever else is waiting, and show an empty page meanwhile. */
export const drawAtOnce = (change: () => void): void => flushSync(change);
