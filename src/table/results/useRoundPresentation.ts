import { useEffect, useEffectEvent, useState } from 'react';
import { useGameStore } from '../../store/game.store';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import {
  BATIDA_PHASE_MS,
  coverAfter,
  elapsedSinceServerInstant,
  finiteServerOffsetMs,
  nextPresentationOffset,
  remainingPresentationMs,
  roundVisualAtElapsed,
  TRANCA_PHASE_MS,
  type RoundPhase,
  type RoundVisual,
} from '../motion/roundPacing';
import type { RoundBanner } from '../rules/resultTypes';
import { tableTimeout } from '../session/tableGuards';

/** What the picture changes at, counted from the start. */
const TRANCA_STEPS_MS = [TRANCA_PHASE_MS.open, TRANCA_PHASE_MS.open + TRANCA_PHASE_MS.body];

function useSteadyServerOffset(): number {
  const [offset, setOffset] = useState(() => finiteServerOffsetMs(useGameStore.getState().serverOffsetMs));
  useEffect(
    () =>
      useGameStore.subscribe(({ serverOffsetMs }) =>
        setOffset((held) => nextPresentationOffset(held, serverOffsetMs)),
      ),
    [],
  );
  return offset;
}

interface RoundPresentationOptions {
  /** When the winning tile came to rest before the player's eyes, on the device's clock. */
  landedAtMs?: number;
  onPhaseChange?: (phase: RoundPhase) => void;
  onDismiss?: () => void;
}

interface RoundPresentation extends RoundVisual {
  serverOffsetMs: number;
  /** From then on the result of a won round covers the table, counted from the start. */
  coverAtMs: number;
}

/** Plays a round's result from where the server's clock stands, so that a late view joins in the middle. */
export function useRoundPresentation(
  { blocked, winningTile, presentationStartedAt, presentationEndsAt }: RoundBanner,
  { landedAtMs = 0, onPhaseChange, onDismiss }: RoundPresentationOptions,
): RoundPresentation {
  const reduced = prefersReducedMotionSync();
  const serverOffsetMs = useSteadyServerOffset();
  const [elapsedMs, setElapsedMs] = useState(() =>
    elapsedSinceServerInstant(presentationStartedAt, serverOffsetMs),
  );
  const hasWinningTile = winningTile !== null;
  const coverAtMs = coverAfter(elapsedSinceServerInstant(presentationStartedAt, serverOffsetMs, landedAtMs));
  const visual = roundVisualAtElapsed({ elapsedMs, blocked, hasWinningTile, reduced, coverAtMs });

  useEffect(() => {
    const elapsed = elapsedSinceServerInstant(presentationStartedAt, serverOffsetMs);
    setElapsedMs(elapsed);
    const timers = (blocked ? TRANCA_STEPS_MS : [coverAtMs, BATIDA_PHASE_MS.impact])
      .filter((step) => step > elapsed)
      .map((step) => tableTimeout(() => setElapsedMs(step), step - elapsed));
    return () => timers.forEach(clearTimeout);
  }, [blocked, presentationStartedAt, serverOffsetMs, coverAtMs]);

  const reportPhase = useEffectEvent((phase: RoundPhase) => onPhaseChange?.(phase));
  useEffect(() => reportPhase(visual.phase), [visual.phase]);

  const dismiss = useEffectEvent(() => onDismiss?.());
  useEffect(() => {
    const timer = tableTimeout(
      () => dismiss(),
      remainingPresentationMs(presentationEndsAt, Date.now(), serverOffsetMs),
    );
    return () => clearTimeout(timer);
  }, [presentationEndsAt, serverOffsetMs]);

  return { ...visual, serverOffsetMs, coverAtMs };
}
