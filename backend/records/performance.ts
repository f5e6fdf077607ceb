import { DOMINO_MATCH_RULES } from '../../src/table/rules/rulesTexts';
import type { GameMode } from '../../src/utils/gameModes';
import { DAY_MS, iso } from '../calendar';
import { movedCents } from '../money/stakes';
import type { Service } from '../service';
import { settings } from '../settings';
import { isAmongPeople, isWonBy, runningScores, seatOf, type PlayedMatch } from './playedMatch';

const PAGE = 10;
/** Of a window, the newest. */
const MOST_MATCHES = 1000;
/** With fewer a rate says little. */
const MIN_SAMPLE = 10;
const COMEBACK_POINTS = 2;

/** With the share of matches that a player wins among equals. */
const REFERENCES = { INDIVIDUAL_1V1: 0.5, FFA_4P: 0.25, DOUBLES_SOLO: 0.5 } satisfies Partial<
  Record<GameMode, number>
>;
type Mode = keyof typeof REFERENCES;
export const PERFORMANCE_MODES = Object.keys(REFERENCES) as Mode[];

export interface PerformanceFilters {
  days: number;
  mode: Mode | 'all';
  /** By whether tiles could be drawn. */
  draw: 'all' | 'without' | 'with';
  stakeCents?: number;
}

interface Result {
  match: PlayedMatch;
  mode: Mode;
  won: boolean;
  realCents: number;
  bonusCents: number;
}

const isFrom =
  ({ mode, draw, stakeCents }: PerformanceFilters) =>
  ({ match }: Result): boolean =>
    (mode === 'all' || match.mode === mode) &&
    (stakeCents === undefined || match.betCents === stakeCents) &&
    // Only two players ever draw: elsewhere the app does not even show this choice.
    (draw === 'all' || (mode !== 'all' && mode !== 'INDIVIDUAL_1V1') || match.canDraw === (draw === 'with'));

const sum = (results: readonly Result[], of: 'realCents' | 'bonusCents'): number =>
  results.reduce((total, result) => total + result[of], 0);
const average = (results: readonly Result[]): number =>
  results.length && Math.round(sum(results, 'realCents') / results.length);

function winsOf(results: readonly Result[]) {
  const wins = results.filter(({ won }) => won).length;
  return { wins, matches: results.length, rate: results.length ? wins / results.length : null };
}

/** In percentage points. */
const difference = (rate: number | null, reference: number | null): number | null =>
  rate === null || reference === null ? null : Math.round((rate - reference) * 1000) / 10;

/** Where there is something to compare. */
function extremes<Entry extends { mode: Mode }>(entries: readonly Entry[], of: (entry: Entry) => number) {
  const sorted = [...entries].sort((one, other) => of(other) - of(one));
  const [best, worst] = [sorted.at(0), sorted.at(-1)];
  const differ = best && worst && of(best) > of(worst);
  return { best: differ ? best.mode : null, worst: differ ? worst.mode : null };
}

const byMode = (results: readonly Result[]): [Mode, Result[]][] =>
  PERFORMANCE_MODES.map((mode): [Mode, Result[]] => [
    mode,
    results.filter((result) => result.mode === mode),
  ]).filter(([, played]) => played.length > 0);

/** Two players, and no tile to draw: only there a lead tells much. */
const isDuel = ({ match, mode }: Result): boolean => mode === 'INDIVIDUAL_1V1' && !match.canDraw;

const METRICS = {
  all: () => true,
  /** The player stood one point before the end, and the other did not. */
  closing: (result: Result, scores: [number, number][]) => {
    const last = DOMINO_MATCH_RULES.targetScore - 1;
    const [own, rival] = scores.find((score) => Math.max(...score) >= last) ?? [0, 0];
    return isDuel(result) && own === last && rival < last;
  },
  comebacks: (result: Result, scores: [number, number][]) =>
    isDuel(result) && result.won && scores.some(([own, rival]) => rival - own >= COMEBACK_POINTS),
};
export type PerformanceMetric = keyof typeof METRICS;
export const PERFORMANCE_METRICS = Object.keys(METRICS) as PerformanceMetric[];

const pick = (results: readonly Result[], metric: PerformanceMetric, playerId: string): Result[] =>
  results.filter((result) =>
    METRICS[metric](result, runningScores(result.match, seatOf(result.match, playerId).team)),
  );

/** What the club counts, oldest first: paid matches of the queue that were played to their end. */
function resultsOf({ club, ledger, records }: Service, playerId: string): Result[] {
  return records.matchesOf(playerId).flatMap((match) => {
    const { id, mode, betCents, ending, metIn } = match;
    const own = seatOf(match, playerId);
    const isCounted = betCents >= settings.clubLeastStakeCents && ending === 'played' && metIn === 'queue';
    if (!isCounted || !(mode in REFERENCES) || own.forfeit || !isAmongPeople(match)) return [];
    const inBonus = (kind: 'stake' | 'prize') => movedCents(ledger, kind, id, playerId, ['bonus']);
    const bonusCents = inBonus('stake') + inBonus('prize');
    const rebateCents = club.rebate(playerId, id)?.cents ?? 0;
    const realCents = own.wonCents - own.paidCents - bonusCents + rebateCents;
    return { match, mode: mode as Mode, won: isWonBy(match, playerId), realCents, bonusCents };
  });
}

/** The last days, and as many before them. */
function windowsOf(service: Service, playerId: string, days: number) {
  const now = service.clock.now();
  const results = resultsOf(service, playerId);
  const between = (from: number, to: number) =>
    results.filter(({ match: { at } }) => at > now - from * DAY_MS && at <= now - to * DAY_MS);
  const current = between(days, 0);
  return {
    current: current.slice(-MOST_MATCHES),
    previous: between(2 * days, days),
    truncated: current.length > MOST_MATCHES,
  };
}

function stakeComparison(results: readonly Result[], stakeCents: number) {
  const modes = byMode(results.filter(({ match }) => match.betCents === stakeCents)).map(
    ([mode, played]) => ({ mode, avgNetRealCents: average(played), matches: played.length }),
  );
  const [best] = [...modes].sort((one, other) => other.avgNetRealCents - one.avgNetRealCents);
  return {
    stakeCents,
    highlight: { mode: best.mode, kind: best.avgNetRealCents >= 0 ? 'best' : 'smallestLoss' },
    modes,
  };
}

const stakesOf = (results: readonly Result[]): number[] =>
  [...new Set(results.map(({ match }) => match.betCents))].sort((one, other) => one - other);

export function performanceReport(service: Service, playerId: string, filters: PerformanceFilters) {
  const { current, previous, truncated } = windowsOf(service, playerId, filters.days);
  const results = current.filter(isFrom(filters));
  const before = winsOf(previous.filter(isFrom(filters)));
  const now = winsOf(results);
  const modes = byMode(results).map(([mode, played]) => {
    const { rate, wins, matches } = winsOf(played);
    const reference = REFERENCES[mode];
    return {
      mode,
      rate,
      wins,
      matches,
      diffPp: difference(rate, reference),
      reference,
      netRealCents: sum(played, 'realCents'),
      netBonusCents: sum(played, 'bonusCents'),
      smallSample: matches < MIN_SAMPLE,
    };
  });
  const duels = results.filter(isDuel).length;
  const closing = pick(results, 'closing', playerId);
  // Every match has its score.
  const samples = { considered: duels, usable: duels };
  return {
    availableStakesCents: stakesOf(current),
    modes,
    winHighlights: extremes(modes, ({ rate }) => rate ?? 0),
    financialHighlights: extremes(modes, ({ netRealCents }) => netRealCents),
    minSample: MIN_SAMPLE,
    evolution: { current: now, previous: before, diffPp: difference(now.rate, before.rate) },
    financial: {
      netRealCents: sum(results, 'realCents'),
      avgNetRealCents: average(results),
      matches: results.length,
      netBonusCents: sum(results, 'bonusCents'),
    },
    financialByStake: stakesOf(results).map((stakeCents) => stakeComparison(results, stakeCents)),
    closing: {
      ...samples,
      qualified: closing.length,
      wins: winsOf(closing).wins,
      smallSample: closing.length < MIN_SAMPLE,
    },
    comebacks: {
      ...samples,
      wins: pick(results, 'comebacks', playerId).length,
      smallSample: duels < MIN_SAMPLE,
    },
    truncated,
  };
}

/** The matches behind a figure, newest first. */
export function performanceMatches(
  service: Service,
  playerId: string,
  { metric, page, ...filters }: PerformanceFilters & { metric: PerformanceMetric; page: number },
) {
  const results = windowsOf(service, playerId, filters.days).current.filter(isFrom(filters));
  const chosen = pick(results, metric, playerId).toReversed();
  const start = (page - 1) * PAGE;
  return {
    matches: chosen.slice(start, start + PAGE).map(({ match, mode, won, realCents }) => ({
      gameId: match.id,
      finishedAt: iso(match.at),
      mode,
      stakeCents: match.betCents,
      won,
      netRealCents: realCents,
    })),
    page,
    pages: Math.max(1, Math.ceil(chosen.length / PAGE)),
  };
}
