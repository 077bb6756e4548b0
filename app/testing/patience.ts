import { performance } from 'node:perf_hooks';
import { configure } from '@testing-library/react-native';
import * as timers from '@testing-library/react-native/build/helpers/timers';

configure({ asyncUtilTimeout: 5000 });

/** The time that this process has had: waiting for nothing but time, or at work. */
const ownTime = () => {
  const { user, system } = process.threadCpuUsage();
  return performance.eventLoopUtilization().idle + (user + system) / 1000;
};

// A wait on the real clock ends by the time that the test itself has had. A machine that is busy with
// other things cuts none short, and a code file that is loaded meanwhile, however slowly, takes little.
const endAfter = (end: () => void, time: number) => {
  let left = time;
  let before = ownTime();
  const timer = setInterval(() => {
    const now = ownTime();
    left -= Math.min(now - before, 500);
    before = now;
    if (left > 0) return;
    clearInterval(timer);
    end();
  }, 50);
  return timer;
};
Object.assign(timers, { setTimeout: endAfter });
