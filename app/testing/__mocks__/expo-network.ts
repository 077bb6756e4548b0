export const network = { online: true };

export const getNetworkStateAsync = async () => ({
  isConnected: network.online,
  isInternetReachable: network.online,
});
export const addNetworkStateListener = () => ({ remove: () => undefined });
export const getIpAddressAsync = async () => '10.0.0.2';
