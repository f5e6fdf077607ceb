import type { Server as HttpServer } from 'node:http';
import { Server, type Socket } from 'socket.io';
import type { Service } from '../service';
import { agreementEvents } from './agreement';
import { connEvents } from './conn';
import { Connection } from './connection';
import { gameEvents } from './game';
import { admit, refusal } from './handshake';
import { lobbyEvents } from './lobby';
import { proposalEvents } from './proposals';
import { queueEvents } from './queue';
import { reactionEvents } from './reactions';

/** What an ordered refusal is asked for by: the path on which sockets connect. */
const PATH = '/socket.io';

const readToken = (socket: Socket): unknown => (socket.handshake.auth as { token?: unknown }).token;

function letIn(service: Service, socket: Socket): void {
  const planned = service.plannedReplies.take(PATH)?.body as { code?: string; error?: string } | undefined;
  if (planned) throw refusal(planned.code ?? '', planned.error ?? '');
  socket.data.playerId = admit(service, readToken(socket)).id;
}

export function createSocketServer(http: HttpServer, service: Service): Server {
  const server = new Server(http, { path: PATH, cors: { origin: true }, serveClient: false });

  server.use((socket, next) => {
    const decide = () => {
      try {
        letIn(service, socket);
        next();
      } catch (error) {
        next(error as Error);
      }
    };
    const line = service.lineOfToken(readToken(socket));
    // A code that no client knows counts as a network failure.
    if (line) line.carry(decide, () => next(refusal('NO_CONNECTION', 'No connection')));
    else decide();
  });

  server.on('connection', (socket) => {
    const playerId = socket.data.playerId as string;
    const line = service.line(playerId);
    const connection = new Connection(
      playerId,
      socket,
      line,
      service.sessions.find(String(readToken(socket))),
    );
    // Cut since the handshake was let through, the line still has to drop this connection.
    if (line.isCut()) return connection.hangUp();
    service.players.add(connection);
    connEvents(connection);
    gameEvents(connection, service);
    proposalEvents(connection, service);
    queueEvents(connection, service);
    lobbyEvents(connection, service);
    agreementEvents(connection, service);
    reactionEvents(connection, service);
  });
  return server;
}
