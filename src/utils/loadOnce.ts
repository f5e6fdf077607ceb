import { isDeviceOffline, subscribeNetworkRestored } from '../platform/networkState';

const RETRY_DELAYS_MS = [500, 1500, 4000];

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

const lineIsBack = () =>
  new Promise<void>((resolve) => {
    const stop = subscribeNetworkRestored(() => {
      if (isDeviceOffline()) return;
      stop();
      resolve();
    });
  });

interface LoadOptions {
  /** Somebody stands before an empty screen and has to be told at once. */
  failsOffline?: boolean;
}

/** Loads a part of the app once; a script that got lost on the way is asked for again, when the device is online. */
export function loadOnce<Part>(
  load: () => Promise<Part>,
  { failsOffline = false }: LoadOptions = {},
): () => Promise<Part> {
  let loading: Promise<Part> | null = null;

  async function tryToLoad(retries = RETRY_DELAYS_MS): Promise<Part> {
    try {
      return await load();
    } catch (error) {
      const isOffline = isDeviceOffline();
      const [delay, ...later] = retries;
      if (isOffline ? failsOffline : delay === undefined) throw error;
      await (isOffline ? lineIsBack() : wait(delay));
      return tryToLoad(isOffline ? retries : later);
    }
  }

  return () => {
    loading ??= tryToLoad().catch((error: unknown) => {
      loading = null;
      throw error;
    });
    return loading;
  };
}
