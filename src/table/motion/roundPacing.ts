import type { RoundBanner } from '../rules/resultTypes';

export type RoundPhase = 'batida-impact' | 'batida-badge' | 'tranca-open' | 'tranca-body' | 'finale';

/** How long a round's result stands before the next deal. Its last phase stays for at least 800 ms of it. */
const INTER_ROUND_PAUSE_BATIDA_MS = 5200;
const INTER_ROUND_PAUSE_TRANCA_MS = 7000;
const MATCH_OVER_BATIDA_MS = 4000;
const MATCH_OVER_TRANCA_MS = 4500;

/** `plateFadeIn` counts from the start, as `impact` does. */
export const BATIDA_PHASE_MS = { impact: 1300, plateFadeIn: 700 } as const;
export const TRANCA_PHASE_MS = { open: 350, body: 3200 } as const;

/** The winning tile is seen to lie for at least this long before anything covers it. */
const TILE_REST_MS = 350;

/** A running presentation does not follow the small corrections of the server clock. */
const PRESENTATION_OFFSET_HOLD_MS = 500;

function interRoundPresentationMs(blocked: boolean, matchOver: boolean): number {
  if (matchOver) return blocked ? MATCH_OVER_TRANCA_MS : MATCH_OVER_BATIDA_MS;
  return blocked ? INTER_ROUND_PAUSE_TRANCA_MS : INTER_ROUND_PAUSE_BATIDA_MS;
}

/** A tile that came to rest late is still seen to lie. */
export const coverAfter = (landedAfterMs: number): number =>
  Math.max(BATIDA_PHASE_MS.plateFadeIn, landedAfterMs + TILE_REST_MS);

export const buildPresentationEndsAt = (blocked: boolean, matchOver: boolean, startedAt: number): number =>
  startedAt + interRoundPresentationMs(blocked, matchOver);

export const finiteServerOffsetMs = (offset: number): number => (Number.isFinite(offset) ? offset : 0);

/** The offset is the server's time minus the device's. */
export const syncedServerNowMs = (offset = 0, now = Date.now()): number => now + finiteServerOffsetMs(offset);

export const elapsedSinceServerInstant = (instant: number, offset = 0, now = Date.now()): number =>
  Math.max(0, syncedServerNowMs(offset, now) - instant);

export const remainingPresentationMs = (endsAt: number, now = Date.now(), offset = 0): number =>
  Math.max(0, endsAt - syncedServerNowMs(offset, now));

export const countdownSecondsFromRemainingMs = (remainingMs: number): number =>
  Math.max(0, Math.ceil(remainingMs / 1000));

/** The share of the time that is left, from 0 to 1. */
export const countdownProgress = (remainingMs: number, totalMs: number): number =>
  totalMs <= 0 ? 0 : Math.min(1, Math.max(0, remainingMs / totalMs));

export const nextPresentationOffset = (held: number, next: number): number =>
  Number.isFinite(next) && Math.abs(next - held) >= PRESENTATION_OFFSET_HOLD_MS ? next : held;

interface RoundMoment {
  elapsedMs: number;
  blocked: boolean;
  hasWinningTile: boolean;
  /** The player wants less motion: the end of the presentation stands from its start. */
  reduced?: boolean;
  /** When the plate comes over the winning tile. */
  coverAtMs?: number;
}

export interface RoundVisual {
  phase: RoundPhase;
  /** The plate of a won round may show. */
  plateVisible: boolean;
}

export function roundVisualAtElapsed(moment: RoundMoment): RoundVisual {
  const { elapsedMs, blocked, hasWinningTile, reduced, coverAtMs = BATIDA_PHASE_MS.plateFadeIn } = moment;
  if (reduced) return { phase: 'finale', plateVisible: true };
  if (!blocked) {
    const isImpact = hasWinningTile && elapsedMs < BATIDA_PHASE_MS.impact;
    return {
      phase: isImpact ? 'batida-impact' : 'batida-badge',
      plateVisible: !hasWinningTile || elapsedMs >= coverAtMs,
    };
  }
  if (elapsedMs < TRANCA_PHASE_MS.open) return { phase: 'tranca-open', plateVisible: true };
  const isBody = elapsedMs < TRANCA_PHASE_MS.open + TRANCA_PHASE_MS.body;
  return { phase: isBody ? 'tranca-body' : 'finale', plateVisible: true };
}

type RoundEnd = Pick<RoundBanner, 'matchOver' | 'presentationEndsAt'>;

/** The match result waits until the last round has been shown. */
export const computeFinalUiDelayMs = (
  roundEnd: RoundEnd | null | undefined,
  now = Date.now(),
  offset = 0,
): number => (roundEnd?.matchOver ? remainingPresentationMs(roundEnd.presentationEndsAt, now, offset) : 0);
