import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FadeIn } from '../../theme/motion/FadeIn';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import { isTablet } from '../../theme/scale';
import { BatidaCosmeticStage } from '../motion/BatidaCosmeticStage';
import { resolveCosmeticPlan } from '../motion/resolveCosmeticPlan';
import type { RoundPhase } from '../motion/roundPacing';
import type { RoundBanner } from '../rules/resultTypes';
import { TableVisualBoundary } from '../view/TableVisualBoundary';
import { useTableLayout } from '../view/layout/TableLayoutProvider';
import { BatidaPlate } from './BatidaPlate';
import { NextRoundCountdown } from './NextRoundCountdown';
import { winnerLabel, type RoundViewer } from './roundResultTexts';
import { TrancaCard } from './TrancaCard';
import { useRoundPresentation } from './useRoundPresentation';

interface RoundResultBannerProps extends RoundViewer {
  banner: RoundBanner;
  landedAtMs?: number;
  /** The match's result comes up: only the darkness is left for it. */
  isOver?: boolean;
  onPhaseChange?: (phase: RoundPhase) => void;
  onDismiss?: () => void;
}

/** On an upright phone the plate lies above the hand, and the countdown where the next hand will come. */
function useBatidaPlaces(hasStage: boolean) {
  const { isPortrait, bottomInset } = useTableLayout();
  if (isTablet || !isPortrait) {
    // A stage leaves the countdown no place but over the hand.
    return { plate: styles.column, countdown: hasStage ? [styles.beside, styles.tray] : styles.column };
  }
  const ground = Math.max(bottomInset, 12);
  return {
    plate: [styles.overHand, { bottom: ground + 195 }],
    countdown: [styles.tray, styles.onTray, { bottom: ground + 34 }],
  };
}

/** Lies over the whole table from the end of a round to the next deal. Every result needs a key of its own. */
export function RoundResultBanner(props: RoundResultBannerProps) {
  const { banner, landedAtMs, isOver = false, onPhaseChange, onDismiss, ...viewer } = props;
  const { phase, plateVisible, coverAtMs, serverOffsetMs } = useRoundPresentation(banner, {
    landedAtMs,
    onPhaseChange,
    onDismiss,
  });
  const [cosmetic, setCosmetic] = useState(() => resolveCosmeticPlan(banner, prefersReducedMotionSync()));
  const places = useBatidaPlaces(cosmetic !== null);
  const dropCosmetic = () => setCosmetic(null);

  const { blocked, winnerId, winnerTeam } = banner;
  const winner = viewer.isFfa ? winnerLabel(banner, viewer) : undefined;
  return (
    <View style={styles.table}>
      {plateVisible && <FadeIn style={[styles.scrim, (blocked || cosmetic) && styles.deep]} />}
      <FadeIn rises isHere={plateVisible && !isOver} style={styles.table}>
        {blocked ? (
          <TrancaCard banner={banner} viewer={viewer} phase={phase} serverOffsetMs={serverOffsetMs} />
        ) : (
          <>
            <View style={!cosmetic && places.plate}>
              {cosmetic ? (
                <TableVisualBoundary onFailure={dropCosmetic}>
                  <BatidaCosmeticStage
                    banner={banner}
                    plan={cosmetic}
                    winnerName={
                      winner || (winnerId ? viewer.nameForUser(winnerId).toUpperCase() : 'VENCEDOR')
                    }
                    isHere={plateVisible}
                    startedAtMs={banner.presentationStartedAt - serverOffsetMs + coverAtMs}
                    onFailure={dropCosmetic}
                  />
                </TableVisualBoundary>
              ) : (
                plateVisible && (
                  <BatidaPlate banner={banner} isOwnSide={winnerTeam === viewer.myTeam} winner={winner} />
                )
              )}
            </View>
            <NextRoundCountdown banner={banner} serverOffsetMs={serverOffsetMs} style={places.countdown} />
          </>
        )}
      </FadeIn>
    </View>
  );
}

const styles = StyleSheet.create({
  table: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 20,
    pointerEvents: 'box-none',
  },
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(2,6,4,0.54)', pointerEvents: 'none' },
  deep: { backgroundColor: 'rgba(2,6,4,0.72)' },
  column: { width: 324 },
  // Beside the own card and its buttons.
  beside: { width: 260 },
  overHand: { position: 'absolute', left: 18, right: 18 },
  onTray: { position: 'absolute', left: 102, right: 18, height: 84 },
  tray: {
    justifyContent: 'center',
    paddingHorizontal: 20,
    paddingVertical: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.18)',
    backgroundColor: '#0C1812',
  },
});
