/*
 * Plays an animation with its texts from the moment its picture is ready. The start time is the
 * one state that ties both together: while it is null the player holds still and the texts are not
 * mounted, and setting it starts both on the same clock. A failure sets it back to null, which
 * takes the texts away.
 */
import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import type { WinType } from '../rules/resultTypes';
import { batidaLabelDelayMs } from './batidaDocument';
import { BatidaLottiePlayer } from './BatidaLottiePlayer';
import { BatidaPreviewOverlays } from './BatidaPreviewOverlays';
import type { ResolvedCosmeticPlan } from './resolveCosmeticPlan';
import { useBatidaLabelsVisible } from './useBatidaLabelsVisible';

interface BatidaPreviewPlaybackProps extends Pick<
  ResolvedCosmeticPlan,
  'profile' | 'source' | 'posterFrame' | 'isStill'
> {
  winType: WinType;
  side: number;
}

/**
 * A component of its own, so that the hook for the labels first runs when there is a real start
 * time to count from.
 */
function Texts(props: Omit<BatidaPreviewPlaybackProps, 'posterFrame'> & { startedAtMs: number }) {
  const { profile, source, isStill, winType, side, startedAtMs } = props;
  const { fontScale } = useWindowDimensions();
  const labelsVisible = useBatidaLabelsVisible(true, isStill ? 0 : startedAtMs + batidaLabelDelayMs(source));
  return <BatidaPreviewOverlays {...{ profile, source, winType, fontScale, labelsVisible }} stage={side} />;
}

/** Runs once; another one takes its place to play it again. */
export function BatidaPreviewPlayback({ posterFrame, ...play }: BatidaPreviewPlaybackProps) {
  // At the table others have begun already. Here the first frame waits for the picture.
  const [startedAtMs, setStartedAtMs] = useState<number | null>(null);
  // The 0 that stands in for a missing start is never turned into a frame, because isHere is false
  // just then.
  return (
    <>
      <BatidaLottiePlayer
        source={play.source}
        isHere={startedAtMs !== null}
        startedAtMs={startedAtMs ?? 0}
        posterFrame={posterFrame}
        reducedMotion={play.isStill}
        onReady={() => setStartedAtMs(Date.now())}
        onFailure={() => setStartedAtMs(null)}
      />
      {startedAtMs !== null && <Texts {...play} startedAtMs={startedAtMs} />}
    </>
  );
}
