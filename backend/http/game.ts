import type { FastifyInstance } from 'fastify';
import type { RoomRecord } from '../matchmaking/rooms';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';

export function gameRoutes(api: FastifyInstance, service: Service): void {
  const { proposals, rooms } = service;

  api.get('/game/active', async (request) => ({
    game: service.gameOf(authenticate(service, request).id),
  }));

  /** For whom the socket does not take it. */
  api.post<{ Params: { gameId: string } }>('/game/:gameId/decline', async (request) => {
    proposals.decline(authenticate(service, request).id, request.params.gameId);
    return {};
  });

  api.get('/game/config', async (request) => {
    authenticate(service, request);
    return {
      houseEdgePercent: settings.houseEdgePercent,
      enabledModes: settings.lobbyModes,
      homeDefaultMode: settings.lobbyModes[0],
      homePromoBanner: settings.homePromoBanner,
      turnTimeoutSeconds: settings.turnMs / 1000,
      disconnectGraceSeconds: settings.disconnectGraceMs / 1000,
      ffaDisconnectGraceSeconds: settings.ffaDisconnectGraceMs / 1000,
    };
  });

  api.get<{ Querystring: { include?: string } }>('/game/rooms', async (request) => {
    authenticate(service, request);
    const isWanted = ({ status }: RoomRecord) => request.query.include === 'closed' || status === 'open';
    return { rooms: rooms.all().filter(isWanted) };
  });

  api.get('/game/rooms-lock', async (request) => {
    authenticate(service, request);
    return { locked: rooms.isLocked };
  });
}
