import { StyleSheet, View } from 'react-native';
import { useAuthStore } from '../../../store/auth.store';
import { useGameStore } from '../../../store/game.store';
import { BlurModal } from '../../../theme/BlurModal';
import { nameOfUser } from '../../rules/nameOfUser';
import type { GameResult } from '../../rules/resultTypes';
import { exitToLobby } from '../../session/ends/leaveTable';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { ResultCard } from '../result/ResultCard';
import { useTableNow } from '../TableNowProvider';

function MatchResult({ result }: { result: GameResult }) {
  const table = useGameTable();
  const { game, own } = useTableNow();
  const wallet = useAuthStore(({ user }) => user?.wallet);
  return (
    <ResultCard
      result={result}
      userId={own.userId}
      fallbackPlayers={game.players}
      wallet={wallet}
      nameForUser={(userId) => nameOfUser(game.players, userId, 'Jogador')}
      onExit={() => exitToLobby(table)}
      onViewBoard={() => table.state.setState({ viewingBoard: true })}
    />
  );
}

export function MatchResultModal() {
  const result = useGameStore(({ gameResult }) => gameResult);
  const isOpen = useGameTableState(({ resultOpen, viewingBoard }) => resultOpen && !viewingBoard);
  return (
    <BlurModal visible={isOpen && result !== null} animationType="fade">
      <View style={styles.layer}>{result && <MatchResult result={result} />}</View>
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.65)' },
});
