// It brings the loader.
import 'expo';

// The browser fetches the files of a scene when it first opens. Where the network fails just then the
// scene would stay blank for good, so they are asked for until they come.
const page = globalThis as any;
const loader = `${page.__METRO_GLOBAL_PREFIX__ ?? ''}__loadBundleAsync`;
const load = page[loader];

/** The server no longer has a file of this page: a newer release has brought others. */
let isOutdated = false;

const lookFor = async (file: string) => {
  const signal = AbortSignal.timeout(5000);
  const { status, headers } = await fetch(file, { method: 'HEAD', cache: 'no-store', signal });
  // Some servers answer with the application's page where there is no file.
  if (status === 404 || headers.get('content-type')?.includes('html')) isOutdated = true;
};

const loadPatiently = async (files: string | string[]): Promise<void> => {
  for (;;) {
    try {
      return await load(files);
    } catch {
      await Promise.all([files].flat().map(lookFor)).catch(() => undefined);
      await new Promise((resolve) => setTimeout(resolve, 1000));
    }
  }
};

if (load) page[loader] = Object.assign(loadPatiently, { isReady: load.isReady });

const release = [...document.scripts].map(({ src }) => src).join();

/**
 * Loads the page anew when it is outdated; only once for each release, since a server may go on
 * handing out a page without its files.
 */
export const followRelease = (): void => {
  const mark = `left ${release}`;
  if (!isOutdated || sessionStorage.getItem(mark)) return;
  sessionStorage.setItem(mark, 'yes');
  location.reload();
};
