// It brings the loader.
import 'expo';

// The browser fetches the files of a scene when it first opens. Where the network fails just then the
// scene would stay blank for good, so they are asked for until they come.
const page = globalThis as any;
const loader = `${page.__METRO_GLOBAL_PREFIX__ ?? ''}__loadBundleAsync`;
const load = page[loader];

const loadPatiently = async (files: unknown): Promise<void> => {
  for (;;) {
    try {
      return await load(files);
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 1000));
    }
  }
};

if (load) page[loader] = Object.assign(loadPatiently, { isReady: load.isReady });
