import { loadOnce } from '../utils/loadOnce';

// The first text needs neither the services nor what stands around the screens: they come right after it.

/** Loads the services and wires them to each other; whoever needs one of them waits for this. */
export const startServices = loadOnce(async () => {
  const { connectServices } = await import('./connectServices');
  connectServices();
});

export const loadRootHosts = loadOnce(async () => {
  await startServices();
  return { default: (await import('./RootHosts')).RootHosts };
});

export const loadFrameHosts = loadOnce(async () => {
  await startServices();
  return { default: (await import('./FrameHosts')).FrameHosts };
});
