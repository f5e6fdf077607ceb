import type { Server as HttpServer } from 'node:http';
import { Server, type Socket } from 'socket.io';
import type { ApiError } from '../http/errors';
import { LOOPBACK_ORIGIN } from '../http/loopback';
import type { Service } from '../service';
import { settings } from '../settings';
import { agreementEvents } from './agreement';
import { connEvents } from './conn';
import { Connection } from './connection';
import { gameEvents } from './game';
import { admit } from './handshake';
import { lobbyEvents } from './lobby';
import { proposalEvents } from './proposals';
import { queueEvents } from './queue';
import { reactionEvents } from './reactions';
import { socialEvents } from './social';

/** What an ordered refusal is asked for by: the path on which sockets connect. */
const PATH = '/socket.io';

export const EVENT_FAMILIES = [
  connEvents,
  gameEvents,
  proposalEvents,
  queueEvents,
  lobbyEvents,
  agreementEvents,
  reactionEvents,
  socialEvents,
];

const readToken = (socket: Socket): unknown => (socket.handshake.auth as { token?: unknown }).token;

/** The client reads the code; the text is for people who read logs. */
const refusal = (code = '', message = ''): Error => Object.assign(new Error(message), { data: { code } });

function letIn(service: Service, socket: Socket): Error | undefined {
  const planned = service.plannedReplies.take(PATH)?.body as { code?: string; error?: string } | undefined;
  if (planned) return refusal(planned.code, planned.error);
  try {
    socket.data.playerId = admit(service, readToken(socket)).id;
    return undefined;
  } catch (error) {
    const { code, message } = error as ApiError;
    return refusal(code, message);
  }
}

/** A handshake costs its sender nothing, and holds memory until its time is up: the oldest gives way. */
function limitNameless(server: Server): void {
  const nameless = new Set<Socket['conn']>();
  server.engine.on('connection', (conn: Socket['conn']) => {
    nameless.add(conn);
    conn.once('close', () => nameless.delete(conn));
    const [oldest] = nameless;
    if (nameless.size > settings.mostNameless) oldest.close(true);
  });
  server.on('connection', ({ conn }) => nameless.delete(conn));
}

export function createSocketServer(http: HttpServer, service: Service): Server {
  const server = new Server(http, {
    path: PATH,
    cors: { origin: LOOPBACK_ORIGIN },
    serveClient: false,
    maxHttpBufferSize: settings.largestEventBytes,
  });

  limitNameless(server);

  server.use((socket, next) => {
    const decide = () => next(letIn(service, socket));
    const line = service.lineOfToken(readToken(socket));
    // A code that no client knows counts as a network failure.
    if (line) line.carry(decide, () => next(refusal('NO_CONNECTION', 'No connection')));
    else decide();
  });

  server.on('connection', (socket) => {
    const playerId = socket.data.playerId as string;
    const line = service.line(playerId);
    const session = service.sessions.find(String(readToken(socket)));
    const connection = new Connection(playerId, socket, line, session);
    // Since the handshake was let through, the line may have been cut, or the player signed out.
    if (line.isCut() || session?.isRevoked) return connection.hangUp();
    service.players.add(connection);
    for (const takeEvents of EVENT_FAMILIES) takeEvents(connection, service);
  });
  return server;
}
