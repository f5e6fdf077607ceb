import type { Account } from '../accounts/accounts';
import { AttemptLimit } from '../accounts/attemptLimit';
import { iso, startOfWeek } from '../calendar';
import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
import { announceChampions, isNewsForWall } from './announceChampions';
import { awardPrizes } from './awardPrizes';
import { refuseJoin, type JoinRequest } from './joinRefusal';
import { Notices } from './notices';
import type { TournamentPlan } from './plan';
import { Tickets } from './tickets';
import { Tournament } from './tournament';

/** With it the app takes the card off its list at once. */
const GONE: Partial<Record<Tournament['stage'], string>> = {
  finished: 'FINISHED',
  cancelled: 'CANCELLED',
  closed: 'CANCELLED',
};

const NOT_ENROLLED = 'Você não está neste torneio.';

/** All tournaments of the service, and who takes part. */
export class Tournaments {
  readonly notices = new Notices();
  readonly tickets: Tickets;
  private readonly byId = new Map<string, Tournament>();
  private readonly codeTries: AttemptLimit;
  private readonly enrolments: AttemptLimit;
  /** Of which the lobby is about to hear. */
  private readonly changed = new Set<Tournament>();

  constructor(
    private readonly service: Service,
    private readonly pauses: number,
  ) {
    this.tickets = new Tickets(service);
    this.codeTries = new AttemptLimit(service.clock, settings.tournaments.codeTries);
    this.enrolments = new AttemptLimit(service.clock, settings.tournaments.enrolments);
  }

  add(plan: TournamentPlan): Tournament {
    const { service, pauses } = this;
    const tournament: Tournament = new Tournament(service, plan, service.newRandom(), pauses, {
      onChange: () => this.tell(tournament),
      onOut: (entrant) => awardPrizes(service, tournament, entrant),
      onChampions: () => announceChampions(service, tournament),
      onCancelled: () => this.tickets.cancel(tournament),
    });
    this.byId.set(tournament.id, tournament);
    this.forget();
    this.tell(tournament);
    return tournament;
  }

  /** The next to begin first. */
  all(): Tournament[] {
    return [...this.byId.values()].sort((one, other) => one.startsAt - other.startsAt);
  }

  get(id: string): Tournament {
    const tournament = this.byId.get(id);
    if (!tournament) throw new ApiError(404, 'NOT_FOUND', 'Torneio não encontrado.');
    return tournament;
  }

  /** Those in which the player still has something to win. */
  awaiting(playerId: string): Tournament[] {
    return this.all().filter((tournament) => tournament.isIn(playerId));
  }

  /** The one that the player waits for or plays in the app. */
  activeOf(playerId: string): Tournament | undefined {
    return this.awaiting(playerId).find(({ plan }) => !plan.venue);
  }

  /** Who asks again because the answer was lost is enrolled once. */
  join(account: Account, tournament: Tournament, request: JoinRequest): void {
    const { plan } = tournament;
    if (tournament.isIn(account.id)) return;
    refuseJoin(this.service, account, tournament);
    if (!this.enrolments.take(account.id))
      throw new ApiError(
        429,
        'TOURNAMENT_JOIN_RATE_LIMIT',
        'Foram muitas inscrições seguidas. Aguarde alguns minutos e tente de novo.',
      );
    if (plan.venue) {
      this.tickets.check(tournament, account, request);
      tournament.enrol(account.id);
      return this.tickets.issue(tournament, account, request);
    }
    this.refuseSecond(account.id);
    if (plan.accessCode) this.checkCode(account.id, tournament, request.accessCode);
    tournament.enrol(account.id);
  }

  /** With the fee back before the start, and without it after. Who has left already may say so again. */
  withdraw(playerId: string, tournament: Tournament): void {
    if (tournament.entrants.get(playerId)?.hasWithdrawn ?? true) return;
    if (!tournament.isIn(playerId)) throw new ApiError(409, 'NOT_ENROLLED', NOT_ENROLLED);
    if (tournament.stage === 'running') return tournament.withdraw(playerId);
    this.tickets.drop(tournament, playerId);
    tournament.leave(playerId);
  }

  leave(playerId: string, tournament: Tournament): void {
    if (tournament.stage === 'running' && tournament.isIn(playerId))
      throw new ApiError(
        409,
        'TOURNAMENT_STARTED',
        'O torneio já começou. Você ainda pode sair, mas sem reembolso.',
      );
    this.withdraw(playerId, tournament);
  }

  /** The player is kept from playing. A match that runs may be played to its end. */
  quit(playerId: string): void {
    for (const tournament of this.awaiting(playerId)) {
      const table = tournament.lastTableOf(playerId)?.match;
      if (!table?.hasBegun || !table.isIn(playerId)) this.withdraw(playerId, tournament);
    }
  }

  private refuseSecond(playerId: string): void {
    const active = this.activeOf(playerId);
    if (!active) return;
    const { id, plan, startsAt } = active;
    throw new ApiError(
      409,
      'ACTIVE_TOURNAMENT_ENROLLMENT',
      `Você já está no torneio ${plan.name}. Termine ou saia dele para entrar em outro.`,
      {
        activeTournament: {
          id,
          name: plan.name,
          isInPerson: false,
          startsAt: iso(startsAt),
        },
      },
    );
  }

  private checkCode(playerId: string, { id, plan }: Tournament, code = ''): void {
    const key = `${id} ${playerId}`;
    if (!this.codeTries.take(key))
      throw new ApiError(
        429,
        'TOURNAMENT_ACCESS_CODE_RATE_LIMIT',
        'Muitas tentativas. Aguarde 30 minutos e tente novamente.',
      );
    if (code !== plan.accessCode)
      throw new ApiError(403, 'TOURNAMENT_ACCESS_CODE_INVALID', 'Código inválido');
    this.codeTries.clear(key);
  }

  /** A full house enrols at once, and whoever hears of it asks for the whole list. */
  private tell(tournament: Tournament): void {
    if (this.changed.has(tournament)) return;
    this.changed.add(tournament);
    const { clock, players } = this.service;
    clock.setTimer(() => {
      this.changed.delete(tournament);
      const { id: tournamentId, stage } = tournament;
      players.sendToAll('tournament:catalog', { tournamentId, status: GONE[stage] });
    }, settings.lobbyNewsPauseMs * this.pauses);
  }

  private forget(): void {
    const week = startOfWeek(this.service.clock.now());
    // The wall leads to the brackets of its week.
    const past = [...this.byId.values()].filter(
      (tournament) =>
        tournament.endedAt !== null &&
        !(tournament.endedAt >= week && isNewsForWall(this.service, tournament)),
    );
    for (const tournament of past.slice(0, Math.max(0, past.length - settings.tournaments.mostPast))) {
      this.byId.delete(tournament.id);
      this.tickets.drop(tournament);
    }
  }
}
