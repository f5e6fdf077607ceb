type LoadScript = (path: string) => Promise<unknown>;

const loader = globalThis as { __loadBundleAsync?: LoadScript };

function fetchAhead(path: string): void {
  const link = Object.assign(document.createElement('link'), { rel: 'preload', as: 'script', href: path });
  document.head.append(link);
}

/**
 * The page names the script that holds what the screens share. They travel together, but one that ran before the
 * shared script would stay broken until the next reload.
 */
export function fetchSharedScriptWithOthers(): void {
  const shared = document.querySelector('link[rel="x-shared-script"]')?.getAttribute('href');
  const load = loader.__loadBundleAsync;
  if (!shared || !load) return;
  // The line lies idle until the first text stands.
  fetchAhead(shared);
  loader.__loadBundleAsync = async (path) => {
    fetchAhead(path);
    await load(shared);
    await load(path);
  };
}
