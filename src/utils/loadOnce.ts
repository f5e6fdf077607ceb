const RETRY_DELAYS_MS = [500, 1500, 4000];

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Loads a part of the app once; a script that got lost on the way is asked for again. */
export function loadOnce<Part>(load: () => Promise<Part>): () => Promise<Part> {
  let loading: Promise<Part> | null = null;

  async function tryToLoad(): Promise<Part> {
    for (const delay of RETRY_DELAYS_MS) {
      try {
        return await load();
      } catch {
        await wait(delay);
      }
    }
    return load();
  }

  return () => {
    loading ??= tryToLoad().catch((error: unknown) => {
      loading = null;
      throw error;
    });
    return loading;
  };
}
