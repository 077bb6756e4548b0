import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationAction,
  StackActions,
} from '@react-navigation/native';

export type SceneParameters = Record<string, any>;

// Scenes hand one another functions and services. The router looks through what it is given, and
// complains of all that could not be written down, so it gets them where it does not look.
const given = Symbol('scene parameters');
type RouterParameters = { [given]?: SceneParameters } | undefined;
const wrap = (params?: SceneParameters): RouterParameters => params && { [given]: params };

export interface Route {
  key: string;
  name: string;
  params?: RouterParameters;
}
export const parametersOf = ({ params }: Pick<Route, 'params'>): SceneParameters =>
  params?.[given] ?? {};

export const routerRef = createNavigationContainerRef<Record<string, RouterParameters>>();

// Home lives inside the drawer scene; whoever names either means both.
const home = 'ScreenRoute';
const sceneOf = (key: string) => (key === 'Home' ? home : key);

const routes = (): Route[] => {
  if (!routerRef.isReady()) return [];
  return (routerRef.getRootState()?.routes ?? []) as Route[];
};

// What is asked for before the router stands happens as soon as it does. A scene that is to lie on
// top waits until the first one has made way for Home or the sign-in, which would take its place.
let waiting: NavigationAction[] = [];
const dispatch = (action: NavigationAction) => {
  const isDeciding = action.type === 'PUSH' && routes().at(-1)?.name === 'Authentication';
  if (routerRef.isReady() && !isDeciding) routerRef.dispatch(action);
  else waiting.push(action);
};
const dispatchWaiting = () => {
  const actions = waiting;
  waiting = [];
  for (const action of actions) dispatch(action);
};

const focus = {
  front: undefined as string | undefined,
  listeners: new Set<{ routeKey: string | undefined; handler: () => void }>(),
};

const drawer = { open: false, listeners: new Set<() => void>() };
const setDrawer = (open: boolean) => {
  if (drawer.open === open) return;
  drawer.open = open;
  for (const listener of drawer.listeners) listener();
};

const reset = (key: string, params?: SceneParameters) => {
  drawer.open = false;
  dispatch(
    CommonActions.reset({ index: 0, routes: [{ name: sceneOf(key), params: wrap(params) }] }),
  );
};

// A second Home on top of the first would poll and listen twice, so going there is always a reset.
const unlessHome =
  (action: (name: string, params?: object) => NavigationAction) =>
  (key: string, params?: SceneParameters) => {
    if (sceneOf(key) === home) reset(home, params);
    else dispatch(action(key, wrap(params)));
  };

export const navigation = {
  push: unlessHome(StackActions.push),
  replace: unlessHome(StackActions.replace),
  reset,
  /** Back to the nearest scene of this key; where there is none, nothing happens. */
  popTo(key: string, params?: SceneParameters) {
    const all = routes();
    const position = all.findLastIndex((route) => route.name === sceneOf(key));
    const above = all.length - 1 - position;
    if (position < 0) return;
    if (above > 0) dispatch(StackActions.pop(above));
    if (params) navigation.refresh(params);
  },
  pop() {
    if (routes().length > 1) dispatch(StackActions.pop());
  },
  /** Hands the scene in front new properties; a new `key` among them builds it anew. */
  refresh(params: SceneParameters) {
    const front = routes().at(-1);
    const merged = wrap({ ...(front && parametersOf(front)), ...params });
    dispatch(CommonActions.setParams(merged as object));
  },
  currentScene(): string | undefined {
    const name = routes().at(-1)?.name;
    return name === home ? 'Home' : name;
  },
  routes,
  openDrawer: () => setDrawer(true),
  closeDrawer: () => setDrawer(false),
  isDrawerOpen: () => drawer.open,
  /** Calls back each time the route comes to the front, also when it stands there already. */
  onFocus(routeKey: string | undefined, handler: () => void) {
    const listener = { routeKey, handler };
    focus.listeners.add(listener);
    // A scene that is only just coming there hears of it from the router.
    if (focus.front === routeKey) {
      void Promise.resolve().then(() => focus.listeners.has(listener) && handler());
    }
    return () => {
      focus.listeners.delete(listener);
    };
  },
  isInFront: (routeKey: string | undefined) => routes().at(-1)?.key === routeKey,
  /** As it was before a step that is only now being taken. */
  wasInFront: (routeKey: string | undefined) => focus.front === routeKey,
  onDrawer(listener: () => void) {
    drawer.listeners.add(listener);
    return () => {
      drawer.listeners.delete(listener);
    };
  },
  /** Called by the router whenever its stack has changed. */
  changed() {
    const front = routes().at(-1)?.key;
    if (front === focus.front) return;
    focus.front = front;
    for (const { routeKey, handler } of [...focus.listeners]) if (routeKey === front) handler();
    dispatchWaiting();
  },
  /** Called by the router once it stands. */
  ready() {
    navigation.changed();
    dispatchWaiting();
  },
};

/** Opens a scene in place of the one in front; Home stays, since all else needs it below. */
export const replaceRouterScence = (key: string, params?: SceneParameters) =>
  navigation.currentScene() === 'Home'
    ? navigation.push(key, params)
    : navigation.replace(key, params);
