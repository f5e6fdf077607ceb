import { act, screen } from '@testing-library/react-native';
import { randomBoard } from '../../../../tests/helpers/randomBoard';
import { showAtTable } from '../../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../../store/game.store';
import { TileDragProvider } from '../drag/TileDragProvider';
import { DominoTile } from '../tiles/DominoTile';
import { TableBoard } from './TableBoard';

jest.mock('../tiles/DominoTile', () => ({
  DominoTile: jest.fn(jest.requireActual('../tiles/DominoTile').DominoTile),
}));
jest.mock('../layout/TableLayoutProvider', () => ({
  ...jest.requireActual('../layout/TableLayoutProvider'),
  useBoardRoom: () => ({ tableHeight: 524, feltWidth: 336, dockExtraHeight: 0 }),
}));

test('a tile that lengthens the line moves it, and draws no other tile anew', () => {
  const plays = randomBoard(3, 3);
  const table = tableOnTurn([]);
  const play = (count: number) =>
    useGameStore.setState(({ currentGame }) => ({
      currentGame: { ...currentGame!, board: plays.slice(0, count).map((entry) => ({ ...entry })) },
    }));
  play(2);
  showAtTable(
    table,
    <TileDragProvider>
      <TableBoard />
    </TileDragProvider>,
  );
  const { origin } = table.presentation.board;
  jest.mocked(DominoTile).mockClear();
  act(() => play(3));
  expect(screen.getAllByRole('image')).toHaveLength(3);
  expect(table.presentation.board.origin).not.toEqual(origin);
  expect(DominoTile).toHaveBeenCalledTimes(1);
});
