import { act, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { tableOnTurn } from '../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../store/game.store';
import type { GameState } from '../rules/types';
import { GameTableProvider } from '../session/GameTableProvider';
import { followingNow, TableNowProvider, useTableNow } from './TableNowProvider';

const drawn: string[] = [];

function useDrawing(name: string) {
  const { turnCount } = useTableNow().game;
  drawn.push(`${name} ${turnCount}`);
  return <Text>{`${name} ${turnCount}`}</Text>;
}
const Board = () => useDrawing('board');
const Seat = followingNow(() => useDrawing('seat'));
const Bar = followingNow(() => useDrawing('bar'), { isLate: true });

test('a new state is drawn on the board, then once around it', async () => {
  const table = tableOnTurn([]);
  const showTable = (game: GameState) => (
    <GameTableProvider table={table}>
      <TableNowProvider game={game}>
        <Bar />
        <Seat />
        <Board />
      </TableNowProvider>
    </GameTableProvider>
  );
  const game = useGameStore.getState().currentGame!;
  render(showTable({ ...game, turnCount: 1 }));
  expect(drawn).toEqual(['seat 1', 'board 1']);
  await waitFor(() => expect(drawn).toEqual(['seat 1', 'board 1', 'bar 1']));
  drawn.length = 0;
  act(() => screen.rerender(showTable({ ...game, turnCount: 2 })));
  expect(drawn).toEqual(['board 2', 'bar 2', 'seat 2']);
});
