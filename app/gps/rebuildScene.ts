import { navigation } from '#/foundation/navigation';

/** Builds the scene anew, so that it loads again; nothing happens when another one is in front. */
export const rebuildScene = (key: string, params = {}) => {
  if (navigation.currentScene() === key) navigation.refresh({ ...params, key: Math.random() });
};
