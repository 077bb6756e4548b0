import { ApiClient } from '#/foundation/api/ApiClient';

/**
 * Where the tracker's screens get their data: from the back end, or from the sample data of the
 * demonstration, which shows the same screens.
 */
export interface GpsSource {
  isDemo: boolean;
  /** Asks the tracker's gateway. */
  ask: (endpoint: string, payload?: object) => Promise<Response>;
  /** The scene of that name, or its twin in the demonstration. */
  scene: (key: string) => string;
}

export const liveSource: GpsSource = {
  isDemo: false,
  ask: (endpoint, payload) =>
    payload
      ? ApiClient.gpsTrackerPostFunction(endpoint, payload)
      : ApiClient.gpsTrackerGetFunction(endpoint),
  scene: (key) => key,
};
