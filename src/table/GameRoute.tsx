import { useRoute, type RouteProp } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { returnToExistingMain } from '../navigation/returnToExistingMain';
import type { RouteParams } from '../navigation/routes';
import { useScreenStaysOn } from '../platform/keepAwake';
import { recordTableEvent } from '../services/diagnostics/tableTelemetry';
import { setMatchTransportLocked } from '../services/endpoints';
import { isGameLocallyFinished } from '../store/finishedGames';
import { useGameStore } from '../store/game.store';
import { getOpenTableGameId, setOpenTableGameId } from '../store/gameIdSignals';
import { GameScreen } from './view/GameScreen';
import { TableErrorBoundary } from './view/TableErrorBoundary';

interface Mount {
  gameId: string;
  key: number;
  restoreResult: boolean;
  recoveringState: boolean;
}

/** While a table is open, nothing moves to the other deployment. Closed, it keeps no other match away. */
function useOpenTable(gameId: string): void {
  useEffect(() => {
    setMatchTransportLocked(true);
    setOpenTableGameId(gameId);
    return () => {
      setMatchTransportLocked(false);
      if (getOpenTableGameId() === gameId) setOpenTableGameId(null);
      const { currentGame, clearGame } = useGameStore.getState();
      if (currentGame?.id === gameId) clearGame();
    };
  }, [gameId]);
}

/** A browser's "forward" leads from a search to a match that is over, and no other is proposed at a table. */
function useIsAstray(gameId: string): boolean {
  const [isAstray] = useState(
    () => isGameLocallyFinished(gameId) && useGameStore.getState().queueStatus === 'queuing',
  );
  useEffect(() => {
    if (isAstray) returnToExistingMain();
  }, [isAstray]);
  return isAstray;
}

/** What a screen built anew goes on from: only a result that is held already. */
function keepResultOnly(gameId: string): boolean {
  const { currentGame, gameResult } = useGameStore.getState();
  const hasResult = currentGame?.id === gameId && gameResult !== null;
  useGameStore.setState({
    currentGame: hasResult ? currentGame : null,
    selectedTile: null,
    roundBanner: null,
  });
  return hasResult;
}

/** The route "Game": one screen for each game, built anew when it breaks. */
export function GameRoute() {
  const { params } = useRoute<RouteProp<RouteParams, 'Game'>>();
  const gameId = params?.gameId ?? '';
  const [mount, setMount] = useState<Mount | null>(null);
  const recoveredGame = useRef<string | null>(null);
  useOpenTable(gameId);
  useScreenStaysOn(useGameStore(({ gameResult }) => gameResult === null));
  const isAstray = useIsAstray(gameId);

  const current = mount?.gameId === gameId ? mount : null;
  const buildAnew = (recoveringState: boolean) => {
    const restoreResult = keepResultOnly(gameId);
    setMount({ gameId, key: (current?.key ?? 0) + 1, restoreResult, recoveringState });
  };
  const retry = () => {
    recoveredGame.current = null;
    buildAnew(false);
  };
  const recoverState = () => {
    if (recoveredGame.current === gameId) return;
    recoveredGame.current = gameId;
    void recordTableEvent('reload_requested', { gameId, source: 'table_remount' });
    buildAnew(true);
  };
  const forgetRecovery = () => {
    if (recoveredGame.current === gameId) recoveredGame.current = null;
  };

  if (isAstray) return null;
  return (
    <TableErrorBoundary key={gameId} gameId={gameId} onRetry={retry}>
      <GameScreen
        key={current?.key ?? 0}
        gameId={gameId}
        restoreResult={current?.restoreResult ?? false}
        recoveringState={current?.recoveringState ?? false}
        onRetryTable={retry}
        onStateRecovery={recoverState}
        onStateApplied={forgetRecovery}
      />
    </TableErrorBoundary>
  );
}
