import { addNetworkStateListener, getNetworkStateAsync } from 'expo-network';

/** null while the system can't tell. */
export const isInternetReachable = async (): Promise<boolean | null> => {
  try {
    return (await getNetworkStateAsync()).isInternetReachable ?? null;
  } catch {
    return null;
  }
};

export const onNetworkChange = (handler: () => void): { remove(): void } =>
  addNetworkStateListener(handler);
