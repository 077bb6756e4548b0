Object.assign(process.env, require('../../settings.local').localSettings);

// A request goes on waiting for the rest of its answer; the end of the tests must not.
const start: any = globalThis.setTimeout;
const startUnheld = (handler: () => void, time = 0, ...values: unknown[]) => {
  const timer = start(handler, time, ...values);
  return time >= 60_000 ? timer.unref() : timer;
};
globalThis.setTimeout = Object.assign(startUnheld, start);
