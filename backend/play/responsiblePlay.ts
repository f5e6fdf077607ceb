import { formatBrl } from '../../src/utils/formatBrl';
import { DAY_MS, HOUR_MS, iso, startOfDay, startOfMonth, startOfNextMonth } from '../calendar';
import type { Refusal } from '../matchmaking/refusal';
import { reais, toCents } from '../money/reais';
import { centsByMatch, playOf } from '../money/stakes';
import type { Service } from '../service';
import { settings } from '../settings';
import { OwnLimit } from './ownLimit';
import { PersonalChoices } from './personalChoices';

const HIGHEST_STAKE_CENTS = toCents(Math.max(...settings.stakes));

/** From this part of a limit on its player is warned. */
const WARNING_RATIO = 0.8;

const inBrazil = { timeZone: 'America/Sao_Paulo', day: '2-digit', month: '2-digit' } as const;
const pauseEnd = new Intl.DateTimeFormat('pt-BR', { ...inBrazil, hour: '2-digit', minute: '2-digit' });
const firstDay = new Intl.DateTimeFormat('pt-BR', { ...inBrazil, year: 'numeric' });

const SUGGESTION = {
  show: true,
  message: `Foram ${settings.pauseSuggestion.losses} derrotas seguidas valendo dinheiro. Que tal uma pausa?`,
};

type LossPeriod = 'DAY' | 'WEEK' | 'MONTH';

const SINCE: Readonly<Record<LossPeriod, (now: number) => number>> = {
  DAY: startOfDay,
  WEEK: (now) => startOfDay(now) - 6 * DAY_MS,
  MONTH: startOfMonth,
};

const LIMIT_WORDS: Readonly<Record<LossPeriod, { left: string; reached: string }>> = {
  DAY: { left: 'do seu limite de perda de hoje', reached: 'ao seu limite de perda de hoje' },
  WEEK: { left: 'do seu limite de perda de 7 dias', reached: 'ao seu limite de perda de 7 dias' },
  MONTH: {
    left: 'do seu orçamento de perda deste mês',
    reached: 'ao limite do seu orçamento de perda deste mês',
  },
};

/** Nobody repeats a request after so many others. */
const KEPT_KEYS = 50;

const sum = (cents: Iterable<number>): number => [...cents].reduce((total, part) => total + part, 0);

interface Choices {
  pausedUntil: number;
  /** The suggestion of a pause stays away until then. */
  undisturbedUntil: number;
  /** The most that the player accepts to lose. */
  lossLimits: Readonly<Record<LossPeriod, OwnLimit>>;
  skippedBudget: boolean;
  /** Since the last time the player asked for help. */
  shieldedUntil: number;
  distressKeys: Set<string>;
}

/** How far a player is with one of the limits. */
interface Usage {
  period: LossPeriod;
  limitCents: number;
  leftCents: number;
}

/** What stands between a player and the paid matches. */
interface Protection {
  state: 'CLEAR' | 'PAUSED' | 'RESTRICTED';
  message: string | null;
  /** Of the stakes that are still open. */
  capCents: number | null;
}

/** Pauses and limits of those who play for money. */
export class ResponsiblePlay {
  private readonly choices: PersonalChoices<Choices>;

  constructor(
    private readonly service: Pick<
      Service,
      'accounts' | 'clock' | 'honourProtection' | 'ledger' | 'matches' | 'tournaments'
    >,
  ) {
    this.choices = new PersonalChoices<Choices>(
      service,
      () => {
        const newLimit = () => new OwnLimit(service.clock);
        return {
          pausedUntil: 0,
          undisturbedUntil: 0,
          lossLimits: { DAY: newLimit(), WEEK: newLimit(), MONTH: newLimit() },
          skippedBudget: false,
          shieldedUntil: 0,
          distressKeys: new Set(),
        };
      },
      (known, later) => {
        known.pausedUntil = Math.max(known.pausedUntil, later.pausedUntil);
        known.shieldedUntil = Math.max(known.shieldedUntil, later.shieldedUntil);
        for (const period of Object.keys(SINCE) as LossPeriod[])
          known.lossLimits[period].join(later.lossLimits[period]);
      },
    );
  }

  /** The body of GET "/responsible-play/status". */
  status(playerId: string) {
    const { pausedUntil, lossLimits, shieldedUntil } = this.choices.of(playerId);
    const { state, message, capCents } = this.protection(playerId);
    const isPaused = state === 'PAUSED';
    const isShielded = shieldedUntil > this.service.clock.now();
    const usages = this.usages(playerId);
    const nearest = usages.find(({ limitCents, leftCents }) => leftCents <= (1 - WARNING_RATIO) * limitCents);
    return {
      mode: 'ENFORCE',
      state,
      message,
      limitWarning: nearest ? this.wordsFor(nearest) : null,
      lossLimits: (['DAY', 'WEEK'] as const).map((period) => {
        const usage = usages.find((known) => known.period === period);
        const { cents, coming } = lossLimits[period];
        return {
          period,
          activeLimitCents: cents,
          pendingLimitCents: coming?.cents ?? null,
          limitEffectiveAt: coming && iso(coming.from),
          usage: { ratio: usage ? this.ratioOf(usage) : 0 },
        };
      }),
      stakeCapBrl: reais(capCents),
      hideMonetaryPromotions: isPaused || isShielded,
      attentionBlock: { active: isShielded, blockedStakeBrl: reais(HIGHEST_STAKE_CENTS) },
      showPauseModal: isPaused,
      ...(isPaused && { pauseUntil: iso(pausedUntil) }),
      ...(!isPaused && this.needsPause(playerId) && { pauseSuggestion: SUGGESTION }),
    };
  }

  refusal(playerId: string, stakeCents: number): Refusal | null {
    const { state, message, capCents } = this.protection(playerId, stakeCents);
    if (
      this.choices.of(playerId).shieldedUntil > this.service.clock.now() &&
      stakeCents === HIGHEST_STAKE_CENTS
    )
      return { code: 'STAKE_BLOCKED', message: 'Mesa indisponível no momento.' };
    if (message === null || (capCents !== null && stakeCents <= capCents)) return null;
    return {
      code: state === 'PAUSED' ? 'RESPONSIBLE_PLAY_PAUSED' : 'LOSS_BUDGET_REACHED',
      message: `${message} As mesas grátis continuam abertas.`,
    };
  }

  /** A running pause can only grow. */
  pause(playerId: string, hours: number): void {
    const choices = this.choices.of(playerId);
    choices.pausedUntil = Math.max(choices.pausedUntil, this.service.clock.now() + hours * HOUR_MS);
    this.service.honourProtection(playerId);
    const { matches } = this.service;
    const table = matches.find(matches.activeGame(playerId)?.id, playerId);
    // It still waits for its players, who get their entries back.
    if (table && !table.hasBegun && table.rules.betCents > 0) table.leave(playerId);
  }

  dismissSuggestion(playerId: string): void {
    this.choices.of(playerId).undisturbedUntil = this.service.clock.now() + settings.pauseSuggestion.windowMs;
  }

  /** The player has asked for help: for a while the highest tables are closed, and nothing tempts. */
  hearDistress(playerId: string, key: string): void {
    const choices = this.choices.of(playerId);
    if (choices.distressKeys.has(key)) return;
    choices.distressKeys.add(key);
    if (choices.distressKeys.size > KEPT_KEYS)
      choices.distressKeys.delete(choices.distressKeys.keys().next().value!);
    choices.shieldedUntil = this.service.clock.now() + settings.distressShieldMs;
    this.service.honourProtection(playerId);
  }

  setLossLimit(playerId: string, period: 'DAY' | 'WEEK', cents: number | null): void {
    this.choices
      .of(playerId)
      .lossLimits[period].change(cents, this.service.clock.now() + settings.limitRaiseMs);
    this.service.honourProtection(playerId);
  }

  /** Once, and only of players who have played for money. */
  asksForBudget(playerId: string): boolean {
    const { lossLimits, skippedBudget } = this.choices.of(playerId);
    const hasPlayed = centsByMatch(this.service.ledger, playerId).size > 0;
    return lossLimits.MONTH.cents === null && !skippedBudget && hasPlayed;
  }

  /** A higher one, or none, waits for the next month. */
  setBudget(playerId: string, cents: number | null): void {
    this.choices.of(playerId).lossLimits.MONTH.change(cents, startOfNextMonth(this.service.clock.now()));
    this.service.honourProtection(playerId);
  }

  skipBudget(playerId: string): void {
    this.choices.of(playerId).skippedBudget = true;
  }

  /** The body of GET "/responsible-play/monthly-loss-budget". */
  budget(playerId: string) {
    const { cents, coming } = this.choices.of(playerId).lossLimits.MONTH;
    const usage = this.usages(playerId).find(({ period }) => period === 'MONTH');
    return {
      activeLimitBRL: reais(cents),
      pendingLimitBRL: reais(coming?.cents ?? null),
      pendingEffectiveLabel: coming && firstDay.format(coming.from),
      remainingBRL: reais(usage?.leftCents ?? null),
    };
  }

  /** The body of GET "/responsible-play/summary". */
  summary(playerId: string) {
    const { clock, ledger } = this.service;
    const recent = [...centsByMatch(ledger, playerId, clock.now() - 30 * DAY_MS).values()];
    const session = [...centsByMatch(ledger, playerId, this.sessionStart(playerId)).values()];
    const paidMatches = recent.length;
    return {
      note: 'Contam as partidas valendo dinheiro dos últimos 30 dias.',
      session: { lossCents: -sum(session.filter((cents) => cents < 0)), netCents: sum(session) },
      baseline: { sufficient: paidMatches >= settings.baselineMatches, paidMatches },
    };
  }

  /** Of the limits that the player has, the one with the least left first. */
  private usages(playerId: string): Usage[] {
    const { accounts, clock, ledger } = this.service;
    const ids = accounts.idsOf(playerId);
    const periods = Object.keys(SINCE) as LossPeriod[];
    return periods
      .flatMap((period) => {
        const limitCents = this.choices.of(playerId).lossLimits[period].cents;
        if (limitCents === null) return [];
        const since = SINCE[period](clock.now());
        const result = sum(ids.flatMap((id) => [...centsByMatch(ledger, id, since).values()]));
        return { period, limitCents, leftCents: Math.max(0, limitCents + result) };
      })
      .sort((one, other) => one.leftCents - other.leftCents);
  }

  private ratioOf({ limitCents, leftCents }: Usage): number {
    return leftCents === 0 ? 1 : Math.max(0, 1 - leftCents / limitCents);
  }

  private wordsFor({ period, leftCents }: Usage): string {
    const { left, reached } = LIMIT_WORDS[period];
    return leftCents > 0 ? `Restam ${formatBrl(reais(leftCents))} ${left}.` : `Você chegou ${reached}.`;
  }

  /** The fee of a tournament can be higher than any stake. */
  private protection(playerId: string, stakeCents = 0): Protection {
    const { pausedUntil } = this.choices.of(playerId);
    if (this.service.clock.now() < pausedUntil) {
      const end = pauseEnd.format(pausedUntil).replace(',', ' às');
      return { state: 'PAUSED', message: `Sua pausa vai até ${end}.`, capCents: null };
    }
    const [tightest] = this.usages(playerId);
    if (tightest && tightest.leftCents < Math.max(stakeCents, HIGHEST_STAKE_CENTS))
      return { state: 'RESTRICTED', message: this.wordsFor(tightest), capCents: tightest.leftCents };
    return { state: 'CLEAR', message: null, capCents: null };
  }

  /** Matches with little time between them belong together. */
  private sessionStart(playerId: string): number {
    const { clock, ledger } = this.service;
    const times = ledger.entriesOf(playerId).flatMap((entry) => (playOf(entry) ? entry.at : []));
    return times.reduceRight((start, at) => (start - at <= settings.sessionGapMs ? at : start), clock.now());
  }

  /** After some lost matches without a won one in between. */
  private needsPause(playerId: string): boolean {
    const { clock, ledger, matches, tournaments } = this.service;
    const { losses, windowMs } = settings.pauseSuggestion;
    if (clock.now() <= this.choices.of(playerId).undisturbedUntil) return false;
    const results = centsByMatch(ledger, playerId, clock.now() - windowMs);
    const running = matches.activeGame(playerId);
    if (running) results.delete(running.id);
    for (const { id } of tournaments.awaiting(playerId)) results.delete(id);
    const decided = [...results.values()].filter((cents) => cents !== 0);
    return decided.length - 1 - decided.findLastIndex((cents) => cents > 0) >= losses;
  }
}
