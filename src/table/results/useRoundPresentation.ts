import { useEffect, useEffectEvent, useState } from 'react';
import { useGameStore } from '../../store/game.store';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import {
  BATIDA_PHASE_MS,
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
import { tableTimeout } from '../tableGuards';

/** What the picture changes at, counted from the start. */
const BATIDA_STEPS_MS = [BATIDA_PHASE_MS.plateFadeIn, BATIDA_PHASE_MS.impact];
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

interface RoundPresentationEvents {
  onPhaseChange?: (phase: RoundPhase) => void;
  onDismiss?: () => void;
}

/** Plays a round's result from where the server's clock stands, so that a late view joins in the middle. */
export function useRoundPresentation(
  { blocked, winningTile, presentationStartedAt, presentationEndsAt }: RoundBanner,
  { onPhaseChange, onDismiss }: RoundPresentationEvents,
): RoundVisual & { serverOffsetMs: number } {
  const reduced = prefersReducedMotionSync();
  const serverOffsetMs = useSteadyServerOffset();
  const [elapsedMs, setElapsedMs] = useState(() =>
    elapsedSinceServerInstant(presentationStartedAt, serverOffsetMs),
  );
  const hasWinningTile = winningTile !== null;
  const visual = roundVisualAtElapsed({ elapsedMs, blocked, hasWinningTile, reduced });

  useEffect(() => {
    const elapsed = elapsedSinceServerInstant(presentationStartedAt, serverOffsetMs);
    setElapsedMs(elapsed);
    const timers = (blocked ? TRANCA_STEPS_MS : BATIDA_STEPS_MS)
      .filter((step) => step > elapsed)
      .map((step) => tableTimeout(() => setElapsedMs(step), step - elapsed));
    return () => timers.forEach(clearTimeout);
  }, [blocked, presentationStartedAt, serverOffsetMs]);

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

  return { ...visual, serverOffsetMs };
}
