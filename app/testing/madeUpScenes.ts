import { navigation } from '#/foundation/navigation';

type Go = (scene: string, parameters?: object) => void;

/** The ways between scenes, for tests that make up scenes of their own. */
export const madeUp = navigation as unknown as Record<'push' | 'replace' | 'reset' | 'popTo', Go>;
