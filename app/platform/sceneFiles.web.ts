// It brings the loader.
import 'expo';

// The browser fetches the files of a scene when it first opens. Where the network fails just then the
// scene would stay blank for good, so they are asked for until they come.
const page = globalThis as any;
const loader = `${page.__METRO_GLOBAL_PREFIX__ ?? ''}__loadBundleAsync`;
const load = page[loader];

/** A file that the server no longer has: a newer release brings files of other names. */
let gone: string | undefined;

/** Some servers answer with the application's page where there is no file. */
const isGone = async (file: string) => {
  const { status, headers } = await fetch(file, { method: 'HEAD', cache: 'no-store' });
  return status === 404 || !!headers.get('content-type')?.includes('html');
};

const loadPatiently = async (files: string | string[]): Promise<void> => {
  for (;;) {
    try {
      return await load(files);
    } catch {
      for (const file of [files].flat()) {
        if (await isGone(file).catch(() => false)) gone = file;
      }
      await new Promise((resolve) => setTimeout(resolve, 1000));
    }
  }
};

if (load) page[loader] = Object.assign(loadPatiently, { isReady: load.isReady });

const mark = 'loaded anew for';

/**
 * Loads the page anew when its files are gone, for each file once: a server that lacks it even then
 * would have the page load without end.
 */
export const followRelease = (): void => {
  if (!gone || sessionStorage.getItem(`${mark} ${gone}`)) return;
  sessionStorage.setItem(`${mark} ${gone}`, 'yes');
  location.reload();
};
