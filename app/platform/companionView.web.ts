/** A browser has no host application. */
export const companionView = () => null;
export const sendCommand = () => {};
