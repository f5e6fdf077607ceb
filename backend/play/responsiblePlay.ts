import { formatBrl } from '../../src/utils/formatBrl';
import type { Refusal } from '../matchmaking/refusal';
import { centsByMatch } from '../money/stakes';
import type { Service } from '../service';
import { settings } from '../settings';

const HOUR_MS = 3_600_000;
/** Brazil has had no summer time since 2019. */
const BRASILIA_OFFSET_MS = -3 * HOUR_MS;

const HIGHEST_STAKE_CENTS = Math.max(...settings.stakes) * 100;

const pauseEnd = new Intl.DateTimeFormat('pt-BR', {
  timeZone: 'America/Sao_Paulo',
  day: '2-digit',
  month: '2-digit',
  hour: '2-digit',
  minute: '2-digit',
});

const SUGGESTION = {
  show: true,
  message: `Você perdeu as últimas ${settings.pauseSuggestion.losses} partidas valendo dinheiro. Que tal fazer uma pausa?`,
};

function startOfMonth(now: number): number {
  const local = new Date(now + BRASILIA_OFFSET_MS);
  return Date.UTC(local.getUTCFullYear(), local.getUTCMonth()) - BRASILIA_OFFSET_MS;
}

const sum = (cents: Iterable<number>): number => [...cents].reduce((total, part) => total + part, 0);

interface Choices {
  pausedUntil: number;
  /** The suggestion of a pause stays away until then. */
  undisturbedUntil: number;
  /** The most that the player accepts to lose in a month. */
  lossBudgetCents: number | null;
  skippedBudget: boolean;
}

/** What stands between a player and the paid matches. */
interface Protection {
  state: 'CLEAR' | 'PAUSED' | 'RESTRICTED';
  message: string | null;
  /** Of the stakes that are still open. */
  capCents: number | null;
}

/** Pauses and budgets of those who play for money. */
export class ResponsiblePlay {
  private readonly choices = new Map<string, Choices>();

  constructor(private readonly service: Pick<Service, 'clock' | 'ledger' | 'matches'>) {}

  status(playerId: string) {
    const { state, message, capCents } = this.protection(playerId);
    const { pausedUntil } = this.of(playerId);
    const isPaused = state === 'PAUSED';
    return {
      state,
      message,
      stakeCapBrl: capCents === null ? null : capCents / 100,
      showPauseModal: isPaused,
      ...(isPaused && { pauseUntil: new Date(pausedUntil).toISOString() }),
      ...(!isPaused && this.needsPause(playerId) && { pauseSuggestion: SUGGESTION }),
    };
  }

  refusal(playerId: string, stakeCents: number): Refusal | null {
    const { state, message, capCents } = this.protection(playerId);
    if (message === null || (capCents !== null && stakeCents <= capCents)) return null;
    return { code: state === 'PAUSED' ? 'RESPONSIBLE_PLAY_PAUSED' : 'LOSS_BUDGET_REACHED', message };
  }

  /** A running pause can only grow. */
  pause(playerId: string, hours: number): void {
    const choices = this.of(playerId);
    choices.pausedUntil = Math.max(choices.pausedUntil, this.service.clock.now() + hours * HOUR_MS);
  }

  dismissSuggestion(playerId: string): void {
    this.of(playerId).undisturbedUntil = this.service.clock.now() + settings.pauseSuggestion.windowMs;
  }

  /** Once, and only of players who have played for money. */
  asksForBudget(playerId: string): boolean {
    const { lossBudgetCents, skippedBudget } = this.of(playerId);
    return lossBudgetCents === null && !skippedBudget && centsByMatch(this.service.ledger, playerId).size > 0;
  }

  /** False for more than the budget that holds: it cannot rise at once. */
  setBudget(playerId: string, cents: number): boolean {
    const choices = this.of(playerId);
    if (choices.lossBudgetCents !== null && cents > choices.lossBudgetCents) return false;
    choices.lossBudgetCents = cents;
    return true;
  }

  skipBudget(playerId: string): void {
    this.of(playerId).skippedBudget = true;
  }

  private of(playerId: string): Choices {
    const known = this.choices.get(playerId);
    if (known) return known;
    const none = { pausedUntil: 0, undisturbedUntil: 0, lossBudgetCents: null, skippedBudget: false };
    this.choices.set(playerId, none);
    return none;
  }

  private protection(playerId: string): Protection {
    const { pausedUntil, lossBudgetCents } = this.of(playerId);
    const { clock, ledger } = this.service;
    if (clock.now() < pausedUntil) {
      const end = pauseEnd.format(pausedUntil).replace(',', ' às');
      return {
        state: 'PAUSED',
        message: `Sua pausa vai até ${end}. As mesas grátis continuam abertas.`,
        capCents: null,
      };
    }
    if (lossBudgetCents !== null) {
      const results = centsByMatch(ledger, playerId, startOfMonth(clock.now()));
      const left = Math.max(0, lossBudgetCents + sum(results.values()));
      const message =
        left > 0
          ? `Restam ${formatBrl(left / 100)} do seu orçamento de perda deste mês.`
          : 'Você chegou ao limite do seu orçamento de perda deste mês. As mesas grátis continuam abertas.';
      if (left < HIGHEST_STAKE_CENTS) return { state: 'RESTRICTED', message, capCents: left };
    }
    return { state: 'CLEAR', message: null, capCents: null };
  }

  /** After some lost matches without a won one in between. */
  private needsPause(playerId: string): boolean {
    const { clock, ledger, matches } = this.service;
    const { losses, windowMs } = settings.pauseSuggestion;
    if (clock.now() <= this.of(playerId).undisturbedUntil) return false;
    const results = centsByMatch(ledger, playerId, clock.now() - windowMs);
    const running = matches.activeGame(playerId);
    if (running) results.delete(running.id);
    const decided = [...results.values()].filter((cents) => cents !== 0);
    return decided.length - 1 - decided.findLastIndex((cents) => cents > 0) >= losses;
  }
}
