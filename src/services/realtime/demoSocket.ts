import { assignSocket, socketState, type AppSocket } from './socketState';

type LoadSocket = () => Promise<AppSocket>;

let loadDemoSocket: LoadSocket | null = null;

export function registerDemoSocket(load: LoadSocket): void {
  loadDemoSocket = load;
}

/** Only a page that hosts the web app asks for it. */
const isAskedFor = (): boolean => Boolean((globalThis as { __MOCK_GAME__?: unknown }).__MOCK_GAME__);

async function install(load: LoadSocket): Promise<AppSocket> {
  const socket = await load();
  if (socketState.socket !== socket) assignSocket(socket);
  return socket;
}

/** The socket that plays without a server. Null when the page wants the real one. */
export const openDemoSocket = (): Promise<AppSocket> | null =>
  loadDemoSocket && isAskedFor() ? install(loadDemoSocket) : null;
