import { minutesAndSeconds, twoDigits } from '../../utils/clockTexts';

/** What the tournaments tab reads of a tournament in the catalog. Times are ISO texts. */
export interface BadgeTournament {
  created_at?: string | null;
  status?: string;
  registration_locked_now?: boolean;
  starts_at?: string;
}

type TorneiosTabBadge = { kind: 'countdown'; remainingMs: number } | { kind: 'dot' } | { kind: 'none' };

const SECOND_MS = 1000;
const MINUTE_MS = 60 * SECOND_MS;
export const TORNEIOS_COUNTDOWN_HOUR_THRESHOLD_MS = 60 * MINUTE_MS;
export const TORNEIOS_COUNTDOWN_DAY_THRESHOLD_MS = 24 * TORNEIOS_COUNTDOWN_HOUR_THRESHOLD_MS;

const tournamentCreatedAtMs = ({ created_at }: BadgeTournament) => Date.parse(created_at ?? '') || 0;

export const catalogMaxCreatedAtMs = (tournaments: readonly BadgeTournament[]): number =>
  Math.max(0, ...tournaments.map(tournamentCreatedAtMs));

export const serverNowMs = (offsetMs: number, deviceNowMs = Date.now()): number =>
  deviceNowMs + (Number.isFinite(offsetMs) ? offsetMs : 0);

/** 0 for what has started, is closed for registration or has no readable start. */
export function torneiosCountdownRemainingMs(tournament: BadgeTournament, serverNow: number): number {
  if (tournament.status?.toUpperCase() !== 'OPEN' || tournament.registration_locked_now === true) return 0;
  return Math.max(0, Date.parse(tournament.starts_at ?? '') - serverNow || 0);
}

export function formatTorneiosTabCountdown(ms: number): string {
  const seconds = Math.floor(Math.max(0, ms) / SECOND_MS);
  const minutes = Math.floor(seconds / 60);
  const hours = Math.floor(minutes / 60);
  if (hours >= 24) return `${Math.floor(hours / 24)}d`;
  if (hours >= 1) return `${hours}h${twoDigits(minutes % 60)}`;
  return minutesAndSeconds(seconds);
}

/** How often the shown text can change. */
export function torneiosCountdownTickMs(remainingMs: number): number {
  if (remainingMs >= TORNEIOS_COUNTDOWN_DAY_THRESHOLD_MS) return TORNEIOS_COUNTDOWN_HOUR_THRESHOLD_MS;
  return remainingMs >= TORNEIOS_COUNTDOWN_HOUR_THRESHOLD_MS ? MINUTE_MS : SECOND_MS;
}

interface BadgeInput {
  tournaments: readonly BadgeTournament[];
  lastSeenCreatedAtMs: number;
  seenHydrated: boolean;
  serverNow: number;
}

/** The nearest start that still takes players wins over the news of a tournament not looked at yet. */
export function resolveTorneiosTabBadge(input: BadgeInput): TorneiosTabBadge {
  const { tournaments, lastSeenCreatedAtMs, seenHydrated, serverNow } = input;
  const open = tournaments
    .map((tournament) => torneiosCountdownRemainingMs(tournament, serverNow))
    .filter((remainingMs) => remainingMs > 0);
  if (open.length > 0) return { kind: 'countdown', remainingMs: Math.min(...open) };
  const hasUnseen = seenHydrated && catalogMaxCreatedAtMs(tournaments) > lastSeenCreatedAtMs;
  return { kind: hasUnseen ? 'dot' : 'none' };
}
