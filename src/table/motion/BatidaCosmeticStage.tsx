/*
 * Shows a won round in a square stage: the plan's poster image if there is one, otherwise the
 * vector player, with the texts fading in on top. A poster that fails to load clears its uri,
 * which mounts the player in its place, while a failure of the player goes on to the caller. The
 * texts wait for a picture as well as for their time. Picture and texts get the same side, so they
 * scale together.
 */
import { useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { FadeIn } from '../../theme/motion/FadeIn';
import { batidaPointsHeadline, batidaTypeLabel } from '../results/roundResultTexts';
import type { RoundBanner } from '../rules/resultTypes';
import { useTableLayout } from '../view/layout/TableLayoutProvider';
import { batidaLabelDelayMs } from './batidaDocument';
import { BatidaLottiePlayer } from './BatidaLottiePlayer';
import { BatidaStageLabels } from './BatidaStageLabels';
import { stageSide } from './batidaStageBoxes';
import type { ResolvedCosmeticPlan } from './resolveCosmeticPlan';
import { useBatidaLabelsVisible } from './useBatidaLabelsVisible';

interface BatidaCosmeticStageProps {
  banner: RoundBanner;
  plan: ResolvedCosmeticPlan;
  winnerName: string;
  /** Until then it is made ready, unseen. */
  isHere: boolean;
  /** Device epoch ms. */
  startedAtMs: number;
  onFailure: () => void;
}

/** A won round as the winner's own animation tells it. */
export function BatidaCosmeticStage(props: BatidaCosmeticStageProps) {
  const { banner, plan, winnerName, isHere, startedAtMs, onFailure } = props;
  const { source, posterFrame, isStill } = plan;
  // Read from the plan at mount only: a later plan with another uri does not replace it. Once
  // null, it stays null.
  const [posterUri, setPosterUri] = useState(plan.posterUri);
  const [isPlayerReady, setPlayerReady] = useState(false);
  const { width, height, isPortrait } = useTableLayout();
  // Above 1.15 it makes the stage smaller. In portrait at 360 × 640 the width leaves 344, and a
  // scale of 1.3 turns that into floor(344 / 1.3) = 264.
  const { fontScale } = useWindowDimensions();
  // Lying, the phone has no height to spare for what stands around the stage.
  const side = stageSide(width, isPortrait ? Math.max(0.72 * height, 160) : height, fontScale);

  // A still plan passes 0, a time long past, since it has no opening frames to wait for. Otherwise
  // the delay counts from the shared start, not from when the picture came.
  const labelsVisible = useBatidaLabelsVisible(
    posterUri !== null || isPlayerReady,
    isStill ? 0 : startedAtMs + batidaLabelDelayMs(source),
  );
  const typeLabel = batidaTypeLabel(banner.winType);
  const points = batidaPointsHeadline(banner);
  // The points can be null; the filter drops them, so that no empty part is read out between
  // commas.
  const spoken = ['Batida', typeLabel, winnerName, points].filter(Boolean).join(', ');

  return (
    <View
      accessible
      accessibilityRole="text"
      accessibilityLabel={spoken}
      style={[styles.stage, { width: side, height: side }]}
    >
      {posterUri ? (
        <Image
          source={{ uri: posterUri }}
          resizeMode="contain"
          onError={() => setPosterUri(null)}
          style={styles.poster}
        />
      ) : (
        <BatidaLottiePlayer
          source={source}
          isHere={isHere}
          startedAtMs={startedAtMs}
          posterFrame={posterFrame}
          reducedMotion={isStill}
          onReady={() => setPlayerReady(true)}
          onFailure={onFailure}
        />
      )}
      {labelsVisible && (
        <FadeIn style={StyleSheet.absoluteFill}>
          <BatidaStageLabels {...{ plan, side, fontScale, winnerName, typeLabel, points }} />
        </FadeIn>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  stage: { pointerEvents: 'none' },
  poster: { ...StyleSheet.absoluteFill },
});
