// The phone offers no online flag here; a request that fails is the only sign.
export const isDeviceOffline = (): boolean => false;

export const subscribeNetworkRestored =
  (_listener: () => void): (() => void) =>
  () =>
    undefined;
