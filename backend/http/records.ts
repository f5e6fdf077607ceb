import type { FastifyInstance } from 'fastify';
import type { PodiumHonor } from '../../src/theme/player/podiumHonors';
import { composedPath } from '../cosmetics/appearance';
import { HISTORY_PAGE, historyEntry } from '../records/history';
import {
  LADDER,
  PODIUM_COINS,
  POINT_RULES,
  POINT_RULES_NOTICE,
  RESET_NOTES,
  type Period,
} from '../records/leagueTable';
import type { Service } from '../service';
import { authenticate } from './authenticate';
import { bodyOf } from './bodySchema';
import { ApiError } from './errors';

const PERIOD = {
  querystring: { type: 'object', properties: { period: { enum: ['week', 'month'] } } },
};

const PAGE = {
  querystring: { type: 'object', properties: { page: { type: 'string', pattern: '^[1-9][0-9]{0,5}$' } } },
};

/** What the player has done, and how that compares. */
export function recordRoutes(api: FastifyInstance, service: Service): void {
  const { accounts, clubCoins, records, wardrobes } = service;
  const { achievements, leagues } = records;
  const isCreator = (id: string) => accounts.find(id)?.isVerifiedCreator === true;

  api.get('/game/me/stats', async (request) => records.stats(authenticate(service, request).id));

  api.get<{ Querystring: { period?: Period } }>('/game/me/league', { schema: PERIOD }, async (request) => {
    const { id } = authenticate(service, request);
    const { period } = request.query;
    if (period) return leagues.standing(id, period);
    return {
      ...leagues.standing(id, 'month'),
      ladder: LADDER,
      pointRules: POINT_RULES,
      pointRulesNotice: POINT_RULES_NOTICE,
      resetNote: RESET_NOTES.month,
    };
  });

  api.get<{ Querystring: { period?: Period } }>('/game/leaderboard', { schema: PERIOD }, async (request) => {
    const { id: viewerId } = authenticate(service, request);
    const { period = 'month' } = request.query;
    return {
      leaderboard: leagues.ranking(period).map(({ playerId, points }, index) => {
        const account = accounts.find(playerId)!;
        // The place stays, without what the player has chosen to show.
        const isBlocked = service.social.blocks.has(viewerId, playerId);
        return {
          userId: playerId,
          position: index + 1,
          name: isBlocked ? 'Jogador' : account.nickname,
          avatar: isBlocked ? '' : composedPath(wardrobes.of(playerId)),
          rank: leagues.rank(playerId),
          display_rank: leagues.frameRank(playerId),
          points,
          is_verified_creator: account.isVerifiedCreator,
        };
      }),
      prizes: PODIUM_COINS[period].map((coins, index) => ({ place: index + 1, coins })),
      pointRules: POINT_RULES,
      pointRulesNotice: POINT_RULES_NOTICE,
      resetNote: RESET_NOTES[period],
    };
  });

  api.get('/game/me/achievements', async (request) => {
    const { id } = authenticate(service, request);
    achievements.review(id);
    const { wins, games, streak } = records.stats(id);
    const tournamentWins = records.tournamentsOf(id).filter(({ isChampion }) => isChampion).length;
    const currentHonors = leagues.currentHonors(id);
    const isPast = ({ periodKey }: PodiumHonor) =>
      !currentHonors.some((honor) => honor.periodKey === periodKey);
    return {
      stats: { wins, games, streak, tournamentWins },
      distributionEnabled: true,
      dailyReward: { granted: records.grantedToday(id) },
      currentHonors,
      podiumHistory: leagues.honors(id).filter(isPast),
      achievements: achievements.records(id),
      pendingCelebrations: achievements.pendingCelebrations(id),
      balance: clubCoins.balance(id),
    };
  });

  api.post<{ Body: { keys: string[] } }>(
    '/game/me/achievements/seen',
    {
      schema: bodyOf({
        keys: { type: 'array', maxItems: 40, items: { type: 'string', maxLength: 64 } },
      }),
    },
    async (request) => {
      const { id } = authenticate(service, request);
      achievements.see(id, request.body.keys);
      return { balance: clubCoins.balance(id) };
    },
  );

  api.get<{ Querystring: { page?: string } }>('/game/history', { schema: PAGE }, async (request) => {
    const { id } = authenticate(service, request);
    const matches = records.matchesOf(id).toReversed();
    const start = (Number(request.query.page ?? 1) - 1) * HISTORY_PAGE;
    return {
      games: matches.slice(start, start + HISTORY_PAGE).map((match) => historyEntry(match, id, isCreator)),
      hasMore: matches.length > start + HISTORY_PAGE,
    };
  });

  api.get<{ Params: { gameId: string } }>('/game/history/:gameId', async (request) => {
    const { id } = authenticate(service, request);
    const match = records.matchesOf(id).find((played) => played.id === request.params.gameId);
    if (!match) throw new ApiError(404, 'NOT_FOUND', 'Partida não encontrada.');
    return { game: historyEntry(match, id, isCreator) };
  });
}
