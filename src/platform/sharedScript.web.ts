type LoadScript = (path: string) => Promise<unknown>;

const loader = globalThis as { __loadBundleAsync?: LoadScript };

/** The page names the script that holds what the screens share; it must be there before any of them runs. */
export function fetchSharedScriptWithOthers(): void {
  const shared = document.querySelector('link[rel="x-shared-script"]')?.getAttribute('href');
  const load = loader.__loadBundleAsync;
  if (!shared || !load) return;
  loader.__loadBundleAsync = async (path) => {
    await Promise.all([load(shared), load(path)]);
  };
}
