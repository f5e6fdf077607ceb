import { render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { useGameStore } from '../../src/store/game.store';
import type { GameTable } from '../../src/table/session/gameTable';
import { GameTableProvider } from '../../src/table/session/GameTableProvider';
import { TableLayoutProvider } from '../../src/table/view/layout/TableLayoutProvider';
import { TableNowProvider } from '../../src/table/view/TableNowProvider';

const PHONE = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

function AtTable({ children }: { children: ReactNode }) {
  const game = useGameStore(({ currentGame }) => currentGame);
  return game && <TableNowProvider game={game}>{children}</TableNowProvider>;
}

/** Some of the table's views, which follow the table as it is held. */
export const showAtTable = (table: GameTable, views: ReactNode) =>
  render(
    <SafeAreaProvider initialMetrics={PHONE}>
      <GameTableProvider table={table}>
        <TableLayoutProvider>
          <AtTable>{views}</AtTable>
        </TableLayoutProvider>
      </GameTableProvider>
    </SafeAreaProvider>,
  );
