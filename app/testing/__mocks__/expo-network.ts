export const network = { online: true, listeners: new Set<() => void>() };

export const getNetworkStateAsync = async () => ({
  isConnected: network.online,
  isInternetReachable: network.online,
});
export const addNetworkStateListener = (listener: () => void) => {
  network.listeners.add(listener);
  return { remove: () => network.listeners.delete(listener) };
};
export const getIpAddressAsync = async () => '10.0.0.2';
