type Listener = (state: { isInternetReachable: boolean }) => void;
export const network = { online: true, listeners: new Set<Listener>() };

export const NetworkStateType = { NONE: 'NONE' };
export const getNetworkStateAsync = async () => ({
  type: network.online ? 'WIFI' : NetworkStateType.NONE,
  isInternetReachable: network.online,
});
export const addNetworkStateListener = (listener: Listener) => {
  network.listeners.add(listener);
  return { remove: () => network.listeners.delete(listener) };
};
export const getIpAddressAsync = async () => '10.0.0.2';
