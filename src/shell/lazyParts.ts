import { loadOnce } from '../utils/loadOnce';

let letPartsCome: () => void;
const firstTextStands = new Promise<void>((resolve) => {
  letPartsCome = resolve;
});

/**
 * The first text needs neither the services nor what stands around the screens: they come right after it. A phone
 * runs an imported module on the spot and draws nothing meanwhile, so the text has to stand by then.
 */
export const noteFirstText = (): void => letPartsCome();

/** Loads the services and wires them to each other; whoever needs one of them waits for this. */
const startServices = loadOnce(async () => {
  await firstTextStands;
  const { connectServices } = await import('./connectServices');
  connectServices();
});

function loadAfterServices<Part>(load: () => Promise<Part>): () => Promise<Part> {
  const loadPart = loadOnce(load);
  return async () => {
    await startServices();
    return loadPart();
  };
}

export const loadRootHosts = loadAfterServices(async () => ({
  default: (await import('./RootHosts')).RootHosts,
}));

export const loadFrameHosts = loadAfterServices(async () => {
  const { FrameHosts } = await import('./FrameHosts');
  const { registerSettingsSections } = await import('./registerSettingsSections');
  registerSettingsSections();
  return { default: FrameHosts };
});

/** How the splash finds the first real screen. */
export const loadFirstRoute = loadAfterServices(() => import('./splash/firstRoute'));
