import type * as Library from 'maplibre-gl';
import { localHost } from '../localHost';

export type { Library };

const files = '/packages/map/maplibre-gl';

const loadSheet = () =>
  new Promise((resolve, reject) => {
    const sheet = document.createElement('link');
    Object.assign(sheet, { rel: 'stylesheet', href: `${files}.css` });
    Object.assign(sheet, { onload: resolve, onerror: reject });
    document.head.append(sheet);
  });

/** Asks once, and again only after a failure. */
const once = <Result>(ask: () => Promise<Result>) => {
  let asked: Promise<Result> | undefined;
  return () => {
    asked ??= ask().catch((error) => {
      asked = undefined;
      throw error;
    });
    return asked;
  };
};

/** What draws the maps of a browser; it is as large as the application itself. */
export const loadLibrary = once(async (): Promise<typeof Library> => {
  const address = `${location.origin}${files}.mjs`;
  const [library] = await Promise.all([import(/* @metro-ignore */ address), loadSheet()]);
  return library;
});

const styleAt = (setting = '') =>
  once(async (): Promise<Library.StyleSpecification> => {
    const answer = await fetch(setting.replace(/^local(?=\/)/, localHost));
    if (!answer.ok) throw new Error(`The style of the map is missing: ${answer.status}`);
    return answer.json();
  });

const styles = {
  standard: styleAt(process.env.EXPO_PUBLIC_MAP_STYLE_URL),
  satellite: styleAt(process.env.EXPO_PUBLIC_SATELLITE_STYLE_URL),
  traffic: styleAt(process.env.EXPO_PUBLIC_TRAFFIC_STYLE_URL),
};

export const loadStyle = async (
  ground: 'standard' | 'satellite',
  showsTraffic: boolean,
): Promise<Library.StyleSpecification> => {
  const [below, above] = await Promise.all([styles[ground](), showsTraffic && styles.traffic()]);
  if (!above) return below;
  return {
    ...below,
    sources: { ...below.sources, ...above.sources },
    layers: [...below.layers, ...above.layers],
  };
};
