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
import { handColumns, handTrayHeight } from '../view/dock/handColumns';
import { useTableLayout } from '../view/layout/TableLayoutProvider';
import { isLowScreen, isShortTable } from '../view/layout/tableSize';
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

/** Where the hand was and will be, so that the tiles on the board stay in sight, and what can be said in reach. */
function useBatidaPlaces(hasStage: boolean) {
  const layout = useTableLayout();
  const { isPortrait, width, bottomInset } = layout;
  if (!isPortrait) {
    if (hasStage) return { countdown: [styles.beside, styles.tray] };
    if (isTablet)
      return { frame: styles.onHand, plate: styles.column, countdown: [styles.tray, styles.rack] };
    const [plateWidth, countdownWidth] = isShortTable(layout) ? [290, 200] : [324, 166];
    return {
      plate: [styles.inRow, { left: 8, width: plateWidth }],
      countdown: [styles.tray, styles.inRow, styles.overSeat, { width: countdownWidth }],
    };
  }
  const { seat, gap, hand } = handColumns(width);
  const side = (width - seat - gap - hand) / 2;
  const height = handTrayHeight(layout);
  const ground = Math.max(bottomInset, 12);
  const aboveHand = isLowScreen(layout.height) ? 91 : 111;
  return {
    plate: [styles.placed, { left: side, right: side, bottom: ground + height + aboveHand }],
    countdown: [styles.tray, styles.placed, { right: side, width: hand, height, bottom: ground + 34 }],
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
      <FadeIn rises isHere={plateVisible && !isOver} style={[styles.table, !blocked && places.frame]}>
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
  onHand: { justifyContent: 'flex-end', gap: 12, paddingBottom: 5 },
  column: { width: 420 },
  rack: { width: 420, height: 118 },
  // Beside the own card and its buttons.
  beside: { width: 260 },
  placed: { position: 'absolute' },
  inRow: { position: 'absolute', bottom: 8 },
  tray: {
    justifyContent: 'center',
    paddingHorizontal: 20,
    paddingVertical: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.18)',
    backgroundColor: '#0C1812',
  },
  overSeat: { right: 12, height: 70, paddingHorizontal: 8 },
});
