import { createContext } from 'react';
import { AppEventBus } from '#/platform/AppEventBus';
import { afterFrame } from '#/platform/afterFrame';

export type SceneParameters = Record<string, any>;

/** A scene that is open. */
export interface Route {
  key: string;
  name: string;
  params?: SceneParameters;
  /** A notification has opened it over whatever the owner was doing. */
  isVisit?: boolean;
}

/** The key of the route that shows whatever is drawn; there is none outside of the scenes. */
export const SceneRoute = createContext<string | undefined>(undefined);

// Home lives inside the drawer scene; whoever names either means both.
const home = 'ScreenRoute';
const sceneOf = (key: string) => (key === 'Home' ? home : key);

/** What can be opened. */
let scenes: ReadonlySet<string> = new Set();
/** What is open, the scene in front last; nothing while the router is down. */
let routes: readonly Route[] = [];
let counter = 0;
let openedLastAt = 0;
const routeTo = (name: string, params?: SceneParameters): Route => {
  counter += 1;
  openedLastAt = performance.now();
  return { key: `${name}-${counter}`, name, params };
};

const longestDoubleTap = 1000;
/** While a slow phone draws the scene that a tap has opened, the next tap still meets what lies below. */
const isOpenedTwice = (name: string, params: SceneParameters = {}) => {
  const last = routes.at(-1);
  if (last?.name !== name || performance.now() - openedLastAt > longestDoubleTap) return false;
  const names = Object.keys({ ...last.params, ...params });
  return names.every((one) => last.params?.[one] === params[one]);
};

const watchers = new Set<() => void>();
const setRoutes = (changed: readonly Route[]) => {
  routes = changed;
  for (const watcher of watchers) watcher();
};

/** The scene in front, as it was last drawn. */
let front: string | undefined;

interface Listener {
  routeKey: string | undefined;
  handler: () => void;
}
const focusListeners = new Set<Listener>();
const blurListeners = new Set<Listener>();
const backKeyListeners = new Set<Listener>();

const listen = (listeners: Set<Listener>, listener: Listener) => {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};

/** The scene is seen before it sets to work. */
const tellFocus = (listener: Listener) =>
  afterFrame(() => {
    if (focusListeners.has(listener) && listener.routeKey === front) listener.handler();
  });

const drawer = { open: false, listeners: new Set<() => void>() };
const setDrawer = (open: boolean) => {
  if (drawer.open === open) return;
  drawer.open = open;
  for (const listener of drawer.listeners) listener();
};

type Way = 'push' | 'replace' | 'reset';

// What is asked for before the router stands happens as soon as it does.
let waiting: (() => void)[] = [];
const openWaiting = () => {
  const steps = waiting;
  waiting = [];
  for (const step of steps) step();
};

const open = (asked: Way, key: string, params?: SceneParameters): void => {
  const name = sceneOf(key);
  // A second Home on top of the first would poll and listen twice, so going there is always a reset.
  const way = name === home ? 'reset' : asked;
  if (!routes.length) {
    // The router's own first scene is not what was to be replaced.
    waiting.push(() => open(way === 'replace' ? 'push' : way, name, params));
    return;
  }
  if (!scenes.has(name) || (way === 'push' && isOpenedTwice(name, params))) return;
  const isVisit = {
    push: !!params?.fromNotification,
    replace: routes.at(-1)?.isVisit,
    reset: false,
  }[asked];
  if (isVisit && name === home) {
    // What he was doing is still there, and may hold what he has typed.
    navigation.pop();
    return;
  }
  if (way === 'reset') drawer.open = false;
  const below = { push: routes, replace: routes.slice(0, -1), reset: [] }[way];
  setRoutes([...below, { ...routeTo(name, params), isVisit }]);
};

export const navigation = {
  push: (key: string, params?: SceneParameters) => open('push', key, params),
  replace: (key: string, params?: SceneParameters) => open('replace', key, params),
  reset: (key: string, params?: SceneParameters) => open('reset', key, params),
  /** Back to the nearest scene of this key; where there is none, nothing happens. */
  popTo(key: string, params?: SceneParameters) {
    const position = routes.findLastIndex(({ name }) => name === sceneOf(key));
    if (position < 0) return;
    if (position < routes.length - 1) setRoutes(routes.slice(0, position + 1));
    if (params) navigation.refresh(params);
  },
  pop() {
    if (routes.length > 1) setRoutes(routes.slice(0, -1));
  },
  /** Hands the scene in front new properties; a new `key` among them builds it anew. */
  refresh(params: SceneParameters) {
    const front = routes.at(-1);
    if (!front) return;
    setRoutes([...routes.slice(0, -1), { ...front, params: { ...front.params, ...params } }]);
  },
  currentScene(): string | undefined {
    const name = routes.at(-1)?.name;
    return name === home ? 'Home' : name;
  },
  routes: () => routes,
  openDrawer: () => setDrawer(true),
  closeDrawer: () => setDrawer(false),
  isDrawerOpen: () => drawer.open,
  /** Calls back each time the route comes to the front, also when it stands there already. */
  onFocus(routeKey: string | undefined, handler: () => void) {
    const listener = { routeKey, handler };
    // A scene that is only just coming there hears of it from the router.
    if (front === routeKey) tellFocus(listener);
    return listen(focusListeners, listener);
  },
  /** Calls back each time another scene covers the route. */
  onBlur: (routeKey: string | undefined, handler: () => void) =>
    listen(blurListeners, { routeKey, handler }),
  /** Calls back for the back key while the route is in front; a key that led back there is not for it. */
  onBackKey(routeKey: string | undefined, handler: () => void) {
    const subscription = AppEventBus.addListener('BackPressed', () => {
      if (front === routeKey) handler();
    });
    const end = listen(backKeyListeners, { routeKey, handler });
    return () => {
      subscription.remove();
      end();
    };
  },
  /** Whether the scene in front answers the back key by itself. */
  hearsBackKey: () => [...backKeyListeners].some(({ routeKey }) => routeKey === front),
  isInFront: (routeKey: string | undefined) => routes.at(-1)?.key === routeKey,
  onDrawer(listener: () => void) {
    drawer.listeners.add(listener);
    return () => {
      drawer.listeners.delete(listener);
    };
  },
};

/** For the router alone, which draws what is open. */
export const routing = {
  start(keys: Iterable<string>, firstScene: string) {
    scenes = new Set(keys);
    setRoutes([routeTo(firstScene)]);
  },
  stop: () => setRoutes([]),
  watch(watcher: () => void) {
    watchers.add(watcher);
    return () => {
      watchers.delete(watcher);
    };
  },
  /** To be called whenever the open scenes have been drawn. */
  drawn() {
    const left = front;
    front = routes.at(-1)?.key;
    if (front === left) return;
    for (const { routeKey, handler } of blurListeners) if (routeKey === left) handler();
    for (const listener of focusListeners) if (listener.routeKey === front) tellFocus(listener);
    openWaiting();
  },
};

/** Opens a scene in place of the one in front; Home stays, since all else needs it below. */
export const replaceRouterScence = (key: string, params?: SceneParameters) =>
  navigation.currentScene() === 'Home'
    ? navigation.push(key, params)
    : navigation.replace(key, params);
