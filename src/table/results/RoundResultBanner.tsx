import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import { isTablet } from '../../theme/scale';
import { BatidaCosmeticStage } from '../motion/BatidaCosmeticStage';
import { resolveCosmeticPlan } from '../motion/resolveCosmeticPlan';
import type { RoundPhase } from '../motion/roundPacing';
import type { RoundBanner } from '../rules/resultTypes';
import { TableVisualBoundary } from '../TableVisualBoundary';
import { useTableLayout } from '../view/layout/TableLayoutProvider';
import { BatidaPlate } from './BatidaPlate';
import { NextRoundCountdown } from './NextRoundCountdown';
import { winnerLabel, type RoundViewer } from './roundResultTexts';
import { TrancaCard } from './TrancaCard';
import { useRoundPresentation } from './useRoundPresentation';

interface RoundResultBannerProps extends RoundViewer {
  banner: RoundBanner;
  onPhaseChange?: (phase: RoundPhase) => void;
  onDismiss?: () => void;
}

/** On an upright phone the plate lies above the hand, and the countdown where the next hand will come. */
function useBatidaPlaces(hasStage: boolean) {
  const { isPortrait, bottomInset } = useTableLayout();
  if (isTablet || !isPortrait) {
    // A stage leaves the countdown no place but over the hand.
    return { plate: styles.column, countdown: [styles.column, hasStage && styles.tray] };
  }
  const ground = Math.max(bottomInset, 12);
  return {
    plate: [styles.overHand, { bottom: ground + 195 }],
    countdown: [styles.tray, styles.onTray, { bottom: ground + 34 }],
  };
}

/** Lies over the whole table from the end of a round to the next deal. Every result needs a key of its own. */
export function RoundResultBanner({ banner, onPhaseChange, onDismiss, ...viewer }: RoundResultBannerProps) {
  const { phase, plateVisible, serverOffsetMs } = useRoundPresentation(banner, { onPhaseChange, onDismiss });
  const [cosmetic, setCosmetic] = useState(() => resolveCosmeticPlan(banner, prefersReducedMotionSync()));
  const places = useBatidaPlaces(cosmetic !== null);
  const dropCosmetic = () => setCosmetic(null);

  if (banner.blocked)
    return (
      <View style={styles.table}>
        <View style={[styles.scrim, styles.deep]} />
        <TrancaCard banner={banner} viewer={viewer} phase={phase} serverOffsetMs={serverOffsetMs} />
      </View>
    );

  const { winnerId } = banner;
  const winner = viewer.isFfa ? winnerLabel(banner, viewer) : undefined;
  const isShown = plateVisible || cosmetic !== null;
  return (
    <View style={styles.table}>
      {isShown && <View style={[styles.scrim, cosmetic && styles.deep]} />}
      <View style={!cosmetic && places.plate}>
        {cosmetic ? (
          <TableVisualBoundary onFailure={dropCosmetic}>
            <BatidaCosmeticStage
              banner={banner}
              plan={cosmetic}
              winnerName={winner || (winnerId ? viewer.nameForUser(winnerId).toUpperCase() : 'VENCEDOR')}
              serverOffsetMs={serverOffsetMs}
              onFailure={dropCosmetic}
            />
          </TableVisualBoundary>
        ) : (
          plateVisible && (
            <BatidaPlate banner={banner} isOwnSide={banner.winnerTeam === viewer.myTeam} winner={winner} />
          )
        )}
      </View>
      {isShown && (
        <NextRoundCountdown banner={banner} serverOffsetMs={serverOffsetMs} style={places.countdown} />
      )}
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
