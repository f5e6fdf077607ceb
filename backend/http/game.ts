import type { FastifyInstance } from 'fastify';
import type { Service } from '../service';
import { settings } from '../settings';
import { authenticate } from './authenticate';

export function gameRoutes(api: FastifyInstance, service: Service): void {
  api.get('/game/active', async (request) => {
    const { id } = authenticate(service, request);
    return { game: service.matches.activeGame(id) ?? service.activeGames.get(id) ?? null };
  });

  api.get('/game/config', async (request) => {
    authenticate(service, request);
    return {
      houseEdgePercent: settings.houseEdgePercent,
      enabledModes: settings.gameModes,
      homeDefaultMode: settings.gameModes[0],
      turnTimeoutSeconds: settings.turnMs / 1000,
      disconnectGraceSeconds: settings.disconnectGraceMs / 1000,
      ffaDisconnectGraceSeconds: settings.ffaDisconnectGraceMs / 1000,
    };
  });

  api.get('/game/tournaments/my-active', async (request) => {
    authenticate(service, request);
    return { enrollment: null };
  });
}
