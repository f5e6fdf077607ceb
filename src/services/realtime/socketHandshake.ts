import { io } from 'socket.io-client';
import { CLIENT_LEAGUE_SCHEMA, CLIENT_SUPPORTED_MODES } from '../../utils/clientCapabilities';
import type { GameMode } from '../../utils/gameModes';
import { readClientVersion, type ClientVersion } from '../diagnostics/clientVersion';
import { tableSessionId } from '../diagnostics/tableTelemetry';
import { resolveSocketUrl } from '../endpoints';
import { tokenWritesSettled } from '../http/authGeneration';
import { SessionRequiredError } from '../sessionErrors';
import { readStoredAccessToken } from '../tokenStorage';
import { preferTransport, socketState, type AppSocket } from './socketState';

/** All that the server learns of a connection: there is no query and no extra header. */
export interface SocketAuth extends ClientVersion {
  token: string;
  supportedModes: readonly GameMode[];
  leagueSchema: number;
  capabilities: { pieceDraw1v1: true; agreementV1: true; tilePlacementFx: true };
  sessionId: string;
}

type RefusalListener = (error: Error, socket: AppSocket) => void;
const refusalListeners = new Set<RefusalListener>();

/** Hears of handshakes that the device refuses by itself; the socket client tells nobody of those. */
export function subscribeHandshakeRefusals(listener: RefusalListener): () => void {
  refusalListeners.add(listener);
  return () => {
    refusalListeners.delete(listener);
  };
}

/** The token as of the last sign-in, even while that is still being written. */
export async function readTokenForHandshake(): Promise<string | null> {
  await tokenWritesSettled();
  return readStoredAccessToken();
}

const handshakeAuth = (token: string): SocketAuth => ({
  token,
  supportedModes: CLIENT_SUPPORTED_MODES,
  leagueSchema: CLIENT_LEAGUE_SCHEMA,
  capabilities: { pieceDraw1v1: true, agreementV1: true, tilePlacementFx: true },
  ...readClientVersion(),
  sessionId: tableSessionId,
});

function refuseHandshake(socket: AppSocket): void {
  const error = new SessionRequiredError();
  refusalListeners.forEach((listener) => listener(error, socket));
  socket.disconnect();
}

async function answerHandshake(socket: AppSocket, answer: (auth: object) => void): Promise<void> {
  const { engine } = socket.io;
  const token = await readTokenForHandshake();
  // A line that was replaced during the read asks for itself; two answers would open it twice.
  if (socket !== socketState.socket || engine !== socket.io.engine) return;
  if (!token) return refuseHandshake(socket);
  socketState.lastHandshakeToken = token;
  answer(handshakeAuth(token));
}

const pageHost = () => (typeof window === 'undefined' ? undefined : window.location?.hostname);

/** A socket for the current endpoint. It stays with that origin and does not connect before it is told to. */
export function createSocket(): AppSocket {
  const socket: AppSocket = io(resolveSocketUrl(pageHost()), {
    autoConnect: false,
    forceNew: true,
    tryAllTransports: true,
    reconnectionDelay: 1000,
    reconnectionDelayMax: 5000,
    randomizationFactor: 0.5,
    auth: (answer) => void answerHandshake(socket, answer),
  });
  preferTransport(socket, socketState.pollingPinnedGame ? 'polling' : 'websocket');
  return socket;
}
