import { loadLibrary, loadStyle } from './library';

/** Sets the map's files going while the page still asks what is to be shown on it. */
export const prepareMap = (): void => {
  void Promise.all([loadLibrary(), loadStyle('standard', false)]).catch(() => undefined);
};
