import { asFinite, asList, asRecord, asText } from '../../utils/readFields';

export const PERFORMANCE_MODE_LABEL = {
  INDIVIDUAL_1V1: 'Individual 2P',
  FFA_4P: 'Individual 4P',
  DOUBLES_SOLO: 'Duplas 1x1',
} as const;
type PerformanceMode = keyof typeof PERFORMANCE_MODE_LABEL;
export const PERFORMANCE_MODES = Object.keys(PERFORMANCE_MODE_LABEL) as PerformanceMode[];

export const SMALL_SAMPLE = 'Amostra pequena';

/** As the request names them. */
export interface PerformanceFilters {
  days: '7' | '30' | '90';
  mode: PerformanceMode | 'all';
  /** By whether tiles could be drawn. */
  draw: 'all' | 'without' | 'with';
  /** Cents; empty for every stake. */
  stakeCents: string;
}

export type PerformanceMetric = 'all' | 'closing' | 'comebacks';

export interface PerformanceModeStats {
  mode: PerformanceMode;
  /** From 0 to 1, as all rates here. */
  rate: number | null;
  wins: number;
  matches: number;
  /** Percentage points above the reference. */
  diffPp: number | null;
  /** What a player wins among equals. */
  reference: number;
  netRealCents: number;
  netBonusCents: number;
  smallSample: boolean;
}

export interface StakeAverage {
  mode: PerformanceMode;
  avgNetRealCents: number;
  matches: number;
}

export interface PerformanceStakeStats {
  stakeCents: number;
  /** The mode that stands out, and whether by what it brought or by how little it cost. */
  highlight: StakeAverage & { isBest: boolean };
  modes: readonly StakeAverage[];
}

export interface PerformanceScoreMetric {
  /** Matches of the kind, and those of them whose score is known. */
  considered: number;
  usable: number;
  wins: number;
  smallSample: boolean;
}

export interface WinRate {
  wins: number;
  matches: number;
  rate: number | null;
}

export interface PerformanceEvolution {
  current: WinRate;
  /** The window before. */
  previous: WinRate;
  diffPp: number | null;
}

type Extremes = Partial<Record<'best' | 'worst', string>>;

export interface PerformanceReport {
  availableStakesCents: readonly number[];
  modes: readonly PerformanceModeStats[];
  winHighlights: Extremes;
  financialHighlights: Extremes;
  /** With fewer matches a figure says little. */
  minSample: number;
  evolution: PerformanceEvolution;
  financial: { netRealCents: number; avgNetRealCents: number; matches: number; netBonusCents: number };
  financialByStake: readonly PerformanceStakeStats[];
  /** The player stood alone one point before the end. */
  closing: PerformanceScoreMetric & { qualified: number };
  comebacks: PerformanceScoreMetric;
  /** Only the newest matches were counted. */
  truncated: boolean;
}

export interface PerformanceMatchRow {
  gameId: string;
  /** ISO time. */
  finishedAt: string;
  mode: PerformanceMode;
  stakeCents: number;
  won: boolean;
  netRealCents: number;
}

export interface PerformanceMatchPage {
  matches: readonly PerformanceMatchRow[];
  /** From 1. */
  page: number;
  pages: number;
}

export function performanceQuery({ days, mode, draw, stakeCents }: PerformanceFilters): string {
  const query = `days=${days}&mode=${mode}&draw=${draw}`;
  return stakeCents ? `${query}&stakeCents=${stakeCents}` : query;
}

const amount = (value: unknown): number => asFinite(value) ?? 0;
const orNull = (value: unknown): number | null => asFinite(value) ?? null;

const readMode = (value: unknown): PerformanceMode | undefined =>
  PERFORMANCE_MODES.find((mode) => mode === value);

/** Entries of modes that the app has no name for are left out. */
const readByMode = <Entry>(
  value: unknown,
  read: (entry: Partial<Record<string, unknown>>, mode: PerformanceMode) => Entry,
): Entry[] =>
  asList(value).flatMap((sent) => {
    const entry = asRecord(sent);
    const mode = readMode(entry.mode);
    return mode ? [read(entry, mode)] : [];
  });

const readExtremes = (value: unknown): Extremes => {
  const { best, worst } = asRecord(value);
  return { best: asText(best), worst: asText(worst) };
};

const readWinRate = (value: unknown): WinRate => {
  const { wins, matches, rate } = asRecord(value);
  return { wins: amount(wins), matches: amount(matches), rate: orNull(rate) };
};

function readScoreMetric(value: unknown): PerformanceScoreMetric {
  const { considered, usable, wins, smallSample } = asRecord(value);
  return {
    considered: amount(considered),
    usable: amount(usable),
    wins: amount(wins),
    smallSample: smallSample === true,
  };
}

/** A stake without a mode that stands out has nothing to tell. */
const readStakes = (value: unknown): PerformanceStakeStats[] =>
  asList(value).flatMap((sent) => {
    const { stakeCents, highlight, modes: sentModes } = asRecord(sent);
    const modes = readByMode(sentModes, ({ avgNetRealCents, matches }, mode) => ({
      mode,
      avgNetRealCents: amount(avgNetRealCents),
      matches: amount(matches),
    }));
    const { kind, mode } = asRecord(highlight);
    const marked = modes.find((entry) => entry.mode === mode);
    return marked
      ? [{ stakeCents: amount(stakeCents), highlight: { ...marked, isBest: kind === 'best' }, modes }]
      : [];
  });

export function readPerformanceReport(reply: unknown): PerformanceReport {
  const report = asRecord(reply);
  const evolution = asRecord(report.evolution);
  const financial = asRecord(report.financial);
  return {
    availableStakesCents: asList<number>(report.availableStakesCents).filter(
      (cents) => asFinite(cents) !== undefined,
    ),
    modes: readByMode(report.modes, (entry, mode) => ({
      mode,
      ...readWinRate(entry),
      diffPp: orNull(entry.diffPp),
      reference: amount(entry.reference),
      netRealCents: amount(entry.netRealCents),
      netBonusCents: amount(entry.netBonusCents),
      smallSample: entry.smallSample === true,
    })),
    winHighlights: readExtremes(report.winHighlights),
    financialHighlights: readExtremes(report.financialHighlights),
    minSample: amount(report.minSample),
    evolution: {
      current: readWinRate(evolution.current),
      previous: readWinRate(evolution.previous),
      diffPp: orNull(evolution.diffPp),
    },
    financial: {
      netRealCents: amount(financial.netRealCents),
      avgNetRealCents: amount(financial.avgNetRealCents),
      matches: amount(financial.matches),
      netBonusCents: amount(financial.netBonusCents),
    },
    financialByStake: readStakes(report.financialByStake),
    closing: {
      ...readScoreMetric(report.closing),
      qualified: amount(asRecord(report.closing).qualified),
    },
    comebacks: readScoreMetric(report.comebacks),
    truncated: report.truncated === true,
  };
}

export function readPerformanceMatches(reply: unknown): PerformanceMatchPage {
  const { matches, page, pages } = asRecord(reply);
  return {
    matches: readByMode(matches, (entry, mode) => ({
      gameId: asText(entry.gameId) ?? '',
      finishedAt: asText(entry.finishedAt) ?? '',
      mode,
      stakeCents: amount(entry.stakeCents),
      won: entry.won === true,
      netRealCents: amount(entry.netRealCents),
    })),
    page: asFinite(page) ?? 1,
    pages: asFinite(pages) ?? 1,
  };
}
