import { useShallow } from 'zustand/react/shallow';
import { useReconnectWatchdog } from '../../services/realtime/useReconnectWatchdog';
import { useGameStore } from '../../store/game.store';
import { resolveMatchWin } from '../rules/resolveMatchWin';
import { enterWaitingRoom } from '../session/ends/enterWaitingRoom';
import { useGameTable, useGameTableState } from '../session/GameTableProvider';
import { retryTableConnection } from '../session/join/retryTableConnection';
import { readOwnUserId } from '../session/ownSeat';
import { TABLE_STATE_ERROR } from './banners/connectionBanner';

interface JoinProblem {
  text: string;
  retry?: { title: string; onPress: () => void };
}

/** What keeps the player from the table, and what can be done about it. */
export function useJoinProblem(): JoinProblem | null {
  const table = useGameTable();
  const { awaitingState, tableStateError, connectionLost, error } = useGameTableState(
    useShallow((state) => ({
      awaitingState: state.awaitingState,
      tableStateError: state.tableStateError,
      connectionLost: state.connectionLost,
      error: state.error,
    })),
  );
  const isWaitingLong = useReconnectWatchdog(awaitingState && !tableStateError);
  const result = useGameStore(({ gameResult }) => gameResult);

  // Over before the first state: none will come any more.
  const { tournamentId } = result ?? {};
  if (tournamentId && resolveMatchWin(result, readOwnUserId()))
    return {
      text: 'Ninguém mais entrou a tempo. Você venceu esta partida.',
      retry: { title: 'Sala de espera →', onPress: () => enterWaitingRoom(table, tournamentId) },
    };
  if (result) return { text: 'Esta partida já terminou.' };
  if (tableStateError)
    return {
      text: TABLE_STATE_ERROR,
      retry: { title: 'Reconectar à partida', onPress: table.route.onRetryTable },
    };
  if (!connectionLost && !error && !isWaitingLong) return null;
  return {
    text: error?.text ?? 'Sem conexão com o servidor.',
    retry: {
      title: isWaitingLong ? 'Tentar reconectar' : 'Tentar novamente',
      onPress: () => void retryTableConnection(table),
    },
  };
}
