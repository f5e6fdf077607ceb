import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useGameStore } from '../../../store/game.store';
import { FadeIn } from '../../../theme/motion/FadeIn';
import { LEAVE_MS } from '../../../theme/motion/presenceTimes';
import { RoundResultBanner } from '../../results/RoundResultBanner';
import { nameOfUser } from '../../rules/nameOfUser';
import type { RoundBanner } from '../../rules/resultTypes';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { tableTimeout } from '../../session/tableGuards';
import { TableVisualBoundary } from '../TableVisualBoundary';
import { TABLE_LAYERS } from '../tableLayers';
import { useTableNow } from '../TableNowProvider';

/** The match's result comes up over the last round's: between them the table would light up for a moment. */
const MATCH_RESULT_COMES_MS = 500;

function RoundResult({ banner, isOver }: { banner: RoundBanner; isOver: boolean }) {
  const { state } = useGameTable();
  const { game, own, ownTeam, isFfa, isFourPlayer, duo } = useTableNow();
  const [landedAtMs] = useState(Date.now);
  useEffect(() => () => state.setState({ roundPhase: null }), [state]);
  return (
    <RoundResultBanner
      banner={banner}
      landedAtMs={landedAtMs}
      isOver={isOver}
      myUserId={own.userId}
      myTeam={ownTeam}
      oppTeam={ownTeam === 1 ? 2 : 1}
      is4Player={isFourPlayer && !isFfa && !duo}
      isFfa={isFfa}
      isDuo={duo !== null}
      nameForUser={(userId) => nameOfUser(game.players, userId, 'Jogador')}
      onPhaseChange={(roundPhase) => state.setState({ roundPhase })}
      onDismiss={() => useGameStore.getState().setRoundBanner(null)}
    />
  );
}

/** How the last round ended, over the whole table. */
export function RoundBannerLayer() {
  const roundBanner = useGameStore((store) => store.roundBanner);
  const isSettling = useGameTableState((state) => state.isSettling);
  const due = isSettling ? null : roundBanner;
  const [shown, setShown] = useState(due);
  if (due && due !== shown) setShown(due);

  const isOver = due === null;
  const isLastRound = shown?.matchOver === true;
  useEffect(() => {
    if (!isOver) return undefined;
    const timer = tableTimeout(() => setShown(null), isLastRound ? MATCH_RESULT_COMES_MS : LEAVE_MS);
    return () => clearTimeout(timer);
  }, [isOver, isLastRound]);

  return (
    shown && (
      <FadeIn key={shown.winEventKey} isHere={!isOver || isLastRound} style={styles.layer}>
        <TableVisualBoundary>
          <RoundResult banner={shown} isOver={isOver} />
        </TableVisualBoundary>
      </FadeIn>
    )
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: TABLE_LAYERS.roundResult, pointerEvents: 'box-none' },
});
