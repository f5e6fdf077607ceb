import { act, screen } from '@testing-library/react-native';
import { randomBoard } from '../../../../tests/helpers/randomBoard';
import { showAtTable } from '../../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../../store/game.store';
import type { RoundPhase } from '../../motion/roundPacing';
import type { RoundBanner } from '../../rules/resultTypes';
import { TileDragProvider } from '../drag/TileDragProvider';
import { DominoTile } from '../tiles/DominoTile';
import { TableBoard } from './TableBoard';

jest.mock('../tiles/DominoTile', () => ({
  DominoTile: jest.fn(jest.requireActual('../tiles/DominoTile').DominoTile),
}));
jest.mock('../layout/TableLayoutProvider', () => ({
  ...jest.requireActual('../layout/TableLayoutProvider'),
  useBoardRoom: () => ({ isMeasured: true, tableHeight: 524, feltWidth: 336, dockExtraHeight: 0 }),
}));

function showBoard() {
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
  return { table, play };
}

test('a tile that lengthens the line moves it, and draws no other tile anew', () => {
  const { table, play } = showBoard();
  const { origin } = table.presentation.board;
  jest.mocked(DominoTile).mockClear();
  act(() => play(3));
  expect(screen.getAllByRole('image')).toHaveLength(3);
  expect(table.presentation.board.origin).not.toEqual(origin);
  expect(DominoTile).toHaveBeenCalledTimes(1);
});

test('the tile that wins the round stays in the light until its result goes, and none is drawn anew', () => {
  const { table } = showBoard();
  jest.mocked(DominoTile).mockClear();
  const setPhase = (roundPhase: RoundPhase) => act(() => table.state.setState({ roundPhase }));
  act(() => useGameStore.setState({ roundBanner: { blocked: false } as RoundBanner }));
  setPhase('batida-impact');
  setPhase('batida-badge');
  expect(screen.getAllByTestId('winning-tile-frame')).toHaveLength(1);
  act(() => useGameStore.setState({ roundBanner: null }));
  expect(screen.queryByTestId('winning-tile-frame')).toBeNull();
  expect(DominoTile).not.toHaveBeenCalled();
});
