import { owners } from './owners.ts';

export interface Message {
  to: string;
  text: string;
  code: string;
  at: string;
}

/** Everything that the back end knows, kept in memory. Domains hang their own slices on it. */
export interface World {
  owners: ReturnType<typeof owners>;
  /** What a real back end would send by SMS, the newest first. */
  outbox: Message[];
  /** What the application reported, by the endpoint that took it. */
  reports: { path: string; record: Record<string, any> }[];
  /** Uploaded pictures by their path below the image host. */
  pictures: Map<string, Blob>;
  /** The version of the table of places; 3 is the one that the application carries. */
  locationVersion: number;
}

export const createWorld = (): World => ({
  owners: owners(),
  outbox: [],
  reports: [],
  pictures: new Map(),
  locationVersion: 3,
});

/**
 * A domain's corner of the world, made when it is first asked for:
 * `const trucks = slice((world) => [...])`, then `trucks(world)` from any domain.
 */
export const slice = <T>(create: (world: World) => T) => {
  const made = new WeakMap<World, T>();
  return (world: World): T => {
    if (!made.has(world)) made.set(world, create(world));
    return made.get(world) as T;
  };
};

/** The same numbers in every run, and no matter which other slices exist. */
export const dice = (seed: string) => {
  let state = [...seed].reduce((sum, sign) => (sum * 31 + sign.charCodeAt(0)) >>> 0, 7);
  const next = () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
  const whole = (from: number, to: number) => from + Math.floor(next() * (to - from + 1));
  return { whole, pick: <T>(list: readonly T[]): T => list[whole(0, list.length - 1)] };
};
