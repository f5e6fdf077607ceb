import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGameStore } from '../../../store/game.store';
import { RoundResultBanner } from '../../results/RoundResultBanner';
import { nameOfUser } from '../../rules/nameOfUser';
import type { RoundBanner } from '../../rules/resultTypes';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { TableVisualBoundary } from '../../TableVisualBoundary';
import { TABLE_LAYERS } from '../tableLayers';
import { useTableNow } from '../TableNowProvider';

function RoundResult({ banner }: { banner: RoundBanner }) {
  const { state } = useGameTable();
  const { game, own, ownTeam, isFfa, isFourPlayer, duo } = useTableNow();
  useEffect(() => () => state.setState({ roundPhase: null }), [state]);
  return (
    <RoundResultBanner
      banner={banner}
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
  const banner = useGameStore(({ roundBanner }) => roundBanner);
  const isSettling = useGameTableState((state) => state.isSettling);
  return (
    banner &&
    !isSettling && (
      <View style={styles.layer}>
        <TableVisualBoundary key={banner.winEventKey}>
          <RoundResult banner={banner} />
        </TableVisualBoundary>
      </View>
    )
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: TABLE_LAYERS.roundResult, pointerEvents: 'box-none' },
});
