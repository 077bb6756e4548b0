/** A phone's store answers later than a browser's, and by then nothing else is waiting. */
export const drawAtOnce = (change: () => void): void => change();
