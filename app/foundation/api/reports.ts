import { onBackground } from '#/platform/foreground';

/** On a cheap phone each request holds up what is being drawn, so a scene that opens comes first. */
const timeForScene = 1000;
const mostAtOnce = 2;
/** One that hangs keeps the others no longer than this. */
const longestTurn = 5000;

const waiting: (() => void)[] = [];
let underWay = 0;
let pause: ReturnType<typeof setTimeout> | undefined;

const begin = (most: number) => {
  for (const send of waiting.splice(0, most)) {
    underWay += 1;
    send();
  }
};
const goOn = () => {
  if (!pause) begin(Math.max(0, mostAtOnce - underWay));
};

/** The reports to analytics, which give way to all that somebody waits for. */
export const reports = {
  giveWay() {
    clearTimeout(pause);
    pause = setTimeout(() => {
      pause = undefined;
      goOn();
    }, timeForScene);
  },
  async inTurn<T>(send: () => Promise<T>): Promise<T> {
    await new Promise<void>((resolve) => {
      waiting.push(resolve);
      goOn();
    });
    let isOver = false;
    const end = () => {
      if (isOver) return;
      isOver = true;
      clearTimeout(timer);
      underWay -= 1;
      goOn();
    };
    const timer = setTimeout(end, longestTurn);
    return send().finally(end);
  },
  /** Before the system may end the application, or the owner's token is gone. */
  sendAll() {
    clearTimeout(pause);
    pause = undefined;
    begin(waiting.length);
  },
};

onBackground(reports.sendAll);
