import { addNetworkStateListener, getNetworkStateAsync } from 'expo-network';

/** null while the system can't tell. */
export const isInternetReachable = async (): Promise<boolean | null> => {
  try {
    return (await getNetworkStateAsync()).isInternetReachable ?? null;
  } catch {
    return null;
  }
};

/**
 * Hears when the internet comes and goes. A phone tells of each change in its signal, and one that is
 * asked in such a moment still names the line that it has just lost.
 */
export const onNetworkChange = (
  handler: (isReachable: boolean | null) => void,
): { remove(): void } => {
  let last: boolean | null | undefined;
  return addNetworkStateListener(({ isInternetReachable = null }) => {
    if (isInternetReachable === last) return;
    last = isInternetReachable;
    handler(isInternetReachable);
  });
};
