import { version } from '../../package.json';

export const AppManifest = { version };
