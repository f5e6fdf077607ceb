import type { Server as HttpServer } from 'node:http';
import { Server, type Socket } from 'socket.io';
import type { Service } from '../service';
import { admit } from './handshake';

const roomOf = (playerId: string) => `player:${playerId}`;

/** Lets the player's line decide when and how often an event arrives. */
function addTrouble(service: Service, socket: Socket, playerId: string): void {
  const line = service.line(playerId);
  socket.use((_event, next) => line.deliver(next));
}

export function createSocketServer(http: HttpServer, service: Service): Server {
  const server = new Server(http, { cors: { origin: true }, serveClient: false });

  server.use((socket, next) => {
    try {
      socket.data.playerId = admit(service, socket).id;
      next();
    } catch (error) {
      next(error as Error);
    }
  });

  server.on('connection', (socket) => {
    const playerId = socket.data.playerId as string;
    void socket.join(roomOf(playerId));
    addTrouble(service, socket, playerId);
    socket.on('conn:ping', (answer: unknown) => {
      if (typeof answer === 'function') answer({ ok: true });
    });
    socket.emit('conn:capabilities', { pingAck: true });
  });

  // The transport closes under the socket, as it does when a network fails.
  service.dropConnections = (playerId) => {
    for (const id of server.of('/').adapter.rooms.get(roomOf(playerId)) ?? [])
      server.of('/').sockets.get(id)?.conn.close();
  };
  return server;
}
