import type { FastifyInstance } from 'fastify';
import { iso } from '../calendar';
import type { Service } from '../service';
import { referralStats } from '../social/referrals';
import { bracket } from '../tournaments/bracket';
import type { JoinRequest } from '../tournaments/joinRefusal';
import { liveView, spectatorView } from '../tournaments/liveView';
import { myResult } from '../tournaments/myResult';
import { takesMail } from '../tournaments/tickets';
import { tournamentRecord } from '../tournaments/tournamentRecord';
import { authenticate } from './authenticate';
import { bodyOf, text } from './bodySchema';
import { ApiError } from './errors';
import { reais } from '../money/reais';

const JOIN = {
  body: {
    ...bodyOf({}, { accessCode: text(64), participantName: text(120), participantCpf: text(11) }).body,
    type: ['object', 'null'],
  },
};

interface OfTournament {
  Params: { tournamentId: string };
}

interface OfTable {
  Params: { tournamentId: string; gameId: string };
}

export function tournamentRoutes(api: FastifyInstance, service: Service): void {
  const { matches, tournaments } = service;

  api.get<{ Querystring: { featuredOnHome?: string } }>('/game/tournaments', async (request) => {
    const account = authenticate(service, request);
    const isForHome = request.query.featuredOnHome === 'true';
    return {
      tournaments: tournaments
        .all()
        .filter(({ endedAt, plan }) => endedAt === null && (!isForHome || plan.isFeatured))
        .map((tournament) => tournamentRecord(service, tournament, account.id)),
      my_active_referrals: referralStats(service, account).activeFriends,
    };
  });

  api.get('/game/tournaments/my-active', async (request) => {
    const active = tournaments.activeOf(authenticate(service, request).id);
    return {
      enrollment: active
        ? {
            tournamentId: active.id,
            tournamentName: active.plan.name,
            startsAt: iso(active.startsAt),
            entryFee: reais(active.plan.feeCents ?? 0),
          }
        : null,
    };
  });

  api.get('/game/tournaments/my-tickets', async (request) => ({
    tickets: tournaments.tickets.of(authenticate(service, request).id),
  }));

  api.get('/game/tournaments/notices/unseen', async (request) => ({
    notices: tournaments.notices.of(authenticate(service, request).id),
  }));

  api.post<{ Params: { noticeId: string } }>('/game/tournaments/notices/:noticeId/seen', async (request) => {
    tournaments.notices.see(authenticate(service, request).id, request.params.noticeId);
    return {};
  });

  api.get<OfTournament>('/game/tournaments/:tournamentId/bracket', async (request) => {
    const { id } = authenticate(service, request);
    return bracket(service, tournaments.get(request.params.tournamentId), id);
  });

  api.get<OfTournament>('/game/tournaments/:tournamentId/my-result', async (request) => {
    const { id } = authenticate(service, request);
    return myResult(tournaments.get(request.params.tournamentId), id);
  });

  api.get<OfTournament>('/game/tournaments/:tournamentId/live', async (request) => {
    authenticate(service, request);
    return liveView(tournaments.get(request.params.tournamentId));
  });

  api.get<OfTable>('/game/tournaments/:tournamentId/games/:gameId/spectate', async (request) => {
    authenticate(service, request);
    const { tournamentId, gameId } = request.params;
    const table = tournaments.get(tournamentId).tables.find(({ match }) => match.id === gameId);
    if (!table) throw new ApiError(404, 'NOT_FOUND', 'Esta mesa não está mais disponível.');
    return spectatorView(table.match, table.round);
  });

  api.post<OfTournament & { Body: JoinRequest | null }>(
    '/game/tournaments/:tournamentId/join',
    { schema: JOIN },
    async (request) => {
      const account = authenticate(service, request);
      const tournament = tournaments.get(request.params.tournamentId);
      tournaments.join(account, tournament, request.body ?? {});
      return {
        tournament: tournamentRecord(service, tournament, account.id),
        ...(tournament.plan.venue && {
          emailSent: takesMail(account),
          ...(!account.email && { emailSkippedReason: 'missing_email' }),
        }),
      };
    },
  );

  api.post<OfTournament>('/game/tournaments/:tournamentId/leave', async (request) => {
    const { id } = authenticate(service, request);
    tournaments.leave(id, tournaments.get(request.params.tournamentId));
    return {};
  });

  api.post<OfTournament>('/game/tournaments/:tournamentId/withdraw', async (request) => {
    const { id } = authenticate(service, request);
    tournaments.withdraw(id, tournaments.get(request.params.tournamentId));
    return {};
  });

  /** Says that the player comes to the table. May be said again. */
  api.post<{ Params: { gameId: string } }>('/game/:gameId/tournament-accept', async (request) => {
    const { id } = authenticate(service, request);
    const match = matches.find(request.params.gameId, id);
    if (!match?.isIn(id)) return { error: 'RESOLVED' };
    match.enter(id);
    if (match.hasBegun || !match.entryWait) return { status: 'PLAYING' };
    return { status: 'waiting_opponent', deadlineAt: iso(match.entryWait.deadlineAt) };
  });
}
