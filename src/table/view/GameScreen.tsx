import { useEffect, useState } from 'react';
import { returnToExistingMain, type NextRoute } from '../../navigation/returnToExistingMain';
import { useGameStore } from '../../store/game.store';
import { ScreenBackground } from '../../theme/ScreenBackground';
import { setAmbientGameplay } from '../../theme/sound/ambientMusic';
import { sfx } from '../../theme/sound/sfx';
import { createGameTable, type GameTable } from '../session/gameTable';
import { GameTableProvider } from '../session/GameTableProvider';
import { runTable } from '../session/join/runTable';
import { EmptyTable } from './EmptyTable';
import { JoiningFace } from './JoiningFace';
import { TableLayoutProvider } from './layout/TableLayoutProvider';
import { SpokenNews } from './SpokenNews';
import { TableFace } from './TableFace';
import { TableNowProvider } from './TableNowProvider';
import { useTableWayOut } from './useTableWayOut';

interface GameScreenProps {
  gameId: string;
  restoreResult: boolean;
  recoveringState: boolean;
  onRetryTable: () => void;
  onStateRecovery: () => void;
  onStateApplied: () => void;
}

function useTableSound(): void {
  useEffect(() => {
    const release = sfx.acquire('table');
    setAmbientGameplay(true);
    return () => {
      setAmbientGameplay(false);
      release();
    };
  }, []);
}

function useOpenedTable(props: GameScreenProps): GameTable {
  const [table] = useState(() => {
    const { gameId, restoreResult, recoveringState, onRetryTable, onStateRecovery, onStateApplied } = props;
    const leave = (next?: NextRoute) => returnToExistingMain(undefined, next);
    const route = { onRetryTable, onStateRecovery, onStateApplied, leave };
    return createGameTable({ gameId, restoreResult, recoveringState, route });
  });
  useEffect(() => runTable(table), [table]);
  return table;
}

/** On its own, since it is drawn anew when the match begins and ends. */
function WayOut({ table }: { table: GameTable }) {
  useTableWayOut(table);
  return null;
}

/** Always the same element: each part of the table follows for itself what it shows of a new state. */
const TABLE_FACE = <TableFace />;

function Face({ gameId }: { gameId: string }) {
  const game = useGameStore(({ currentGame }) => (currentGame?.id === gameId ? currentGame : null));
  return game ? <TableNowProvider game={game}>{TABLE_FACE}</TableNowProvider> : <JoiningFace />;
}

/** One table, from the way in to the result. */
export function GameScreen(props: GameScreenProps) {
  const table = useOpenedTable(props);
  useTableSound();

  return (
    <GameTableProvider table={table}>
      <WayOut table={table} />
      <TableLayoutProvider>
        <ScreenBackground hostRef={table.views.screen}>
          {/* Before there is a table: screen readers announce only regions they know. */}
          <SpokenNews />
          <EmptyTable />
          <Face gameId={props.gameId} />
        </ScreenBackground>
      </TableLayoutProvider>
    </GameTableProvider>
  );
}
