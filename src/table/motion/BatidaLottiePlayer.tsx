import { useEffect, useEffectEvent, useState } from 'react';
import { currentAppState, subscribeAppState } from '../../platform/appState';
import { VectorAnimation, type VectorDocument, type VectorMotion } from '../../platform/vectorAnimation';
import { tableTimeout } from '../session/tableGuards';
import { frameAfterElapsed } from './frameAfterElapsed';

interface BatidaLottiePlayerProps {
  source: VectorDocument;
  /** Plays only when it is seen. */
  isHere: boolean;
  /** Device epoch ms. */
  startedAtMs: number;
  posterFrame: number;
  /** Stands on the poster frame from the start. */
  reducedMotion: boolean;
  onReady: () => void;
  onFailure: () => void;
}

/** A result cannot wait longer for its picture. */
const READY_WITHIN_MS = 1200;

/** Plays in step with the clock: who comes late, or back to the app, joins in the middle. */
export function BatidaLottiePlayer(props: BatidaLottiePlayerProps) {
  const { source, isHere, startedAtMs, posterFrame, reducedMotion, onReady, onFailure } = props;
  const [isReady, setReady] = useState(false);
  const [motion, setMotion] = useState<VectorMotion | null>(null);

  const follow = useEffectEvent(() => {
    const elapsedMs = reducedMotion ? Infinity : Date.now() - startedAtMs;
    const due = frameAfterElapsed(source, posterFrame, elapsedMs);
    setMotion(due.isPlaying && currentAppState() !== 'active' ? null : due);
  });
  useEffect(() => {
    if (!isReady || !isHere) return undefined;
    follow();
    return subscribeAppState(() => follow());
  }, [isReady, isHere, startedAtMs]);

  const giveUp = useEffectEvent(() => onFailure());
  useEffect(() => {
    if (isReady) return undefined;
    const timer = tableTimeout(() => giveUp(), READY_WITHIN_MS);
    return () => clearTimeout(timer);
  }, [isReady]);

  return (
    <VectorAnimation
      source={source}
      motion={motion}
      onReady={() => {
        setReady(true);
        onReady();
      }}
      onEnd={() => setMotion(frameAfterElapsed(source, posterFrame, Infinity))}
      onFailure={onFailure}
    />
  );
}
