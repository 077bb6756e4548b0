// It brings the loader.
import 'expo';

// The browser fetches the files of a scene when it first opens. Where the network fails just then the
// scene would stay blank for good, so they are asked for until they come.
const page = globalThis as any;
const loader = `${page.__METRO_GLOBAL_PREFIX__ ?? ''}__loadBundleAsync`;
const load = page[loader];

/** The server no longer has a file of this page: a newer release has brought others. */
let isOutdated = false;

const isGone = async (file: string) => {
  try {
    const signal = AbortSignal.timeout(5000);
    const { status, headers } = await fetch(file, { method: 'HEAD', cache: 'no-store', signal });
    // Some servers answer with the application's page where there is no file.
    return status === 404 || !!headers.get('content-type')?.includes('html');
  } catch {
    return false;
  }
};

const shortestWait = 1000;
const longestWait = 60_000;

/** The latest request for the same files. The earlier ones wait for it: a scene may be opened many times. */
const latest = new Map<string, Promise<void>>();

const loadPatiently = (files: string | string[]): Promise<void> => {
  const name = String(files);
  const ask = async (): Promise<void> => {
    for (let wait = shortestWait; ; ) {
      try {
        return await load(files);
      } catch {
        const areGone = (await Promise.all([files].flat().map(isGone))).includes(true);
        isOutdated ||= areGone;
        // They come as soon as there is a line, but what the server has taken away hardly ever returns.
        wait = areGone ? Math.min(2 * wait, longestWait) : shortestWait;
        await new Promise((resolve) => setTimeout(resolve, wait));
        if (latest.get(name) !== asking) return latest.get(name);
      }
    }
  };
  const asking = ask();
  latest.set(name, asking);
  return asking;
};

if (load) page[loader] = Object.assign(loadPatiently, { isReady: load.isReady });

/** Home and the sign-in lie below all others, and can be left; a form above them can't be typed again. */
const hasTyped = () =>
  [
    ...document.querySelectorAll<HTMLInputElement>(
      'main ~ main :is(input:not([type=checkbox]), textarea)',
    ),
  ].some(({ value }) => value);

const release = [...document.scripts].map(({ src }) => src).join();

/**
 * Loads the page anew when it is outdated; only once for each release, since a server may go on
 * handing out a page without its files.
 */
export const followRelease = (): void => {
  const mark = `left ${release}`;
  if (!isOutdated || sessionStorage.getItem(mark) || hasTyped()) return;
  sessionStorage.setItem(mark, 'yes');
  location.reload();
};
