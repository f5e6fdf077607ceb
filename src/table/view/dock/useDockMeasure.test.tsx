import { act } from '@testing-library/react-native';
import { showAtTable } from '../../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useBoardRoom, useTableLayout } from '../layout/TableLayoutProvider';
import { useDockMeasure } from './useDockMeasure';

jest.mock('../../../theme/sound/sfx', () => ({ sfx: { tilePlace: jest.fn() } }));
jest.useFakeTimers();

const useMeasures = () => ({
  room: useBoardRoom(),
  measureFelt: useTableLayout().measureFelt,
  measureDock: useDockMeasure(),
});

/** An upright table before anything is measured. */
function openTable() {
  const table = tableOnTurn([[3, 1]]);
  const { plays } = table.presentation;
  table.presentation.isStill = true;
  const view = {} as ReturnType<typeof useMeasures>;
  function Measures() {
    Object.assign(view, useMeasures());
    return null;
  }
  showAtTable(table, <Measures />);
  const play = () =>
    plays.beginLocal({
      clientMoveId: 'm1',
      gameId: 'g1',
      roundNumber: 1,
      tile: [3, 1],
      side: 'right',
      flipped: false,
      authoritativeBoard: [],
      originRect: null,
    });
  return { view, play, endPlay: () => plays.giveUp() };
}

test('the board waits until felt and dock are measured, and no play holds that up', () => {
  const { view, play } = openTable();
  play();
  act(() => view.measureFelt({ width: 340, height: 676 }));
  expect(view.room.isMeasured).toBe(false);
  act(() => view.measureDock(174));
  expect(view.room).toMatchObject({ isMeasured: true, dockExtraHeight: 24 });
});

test('the board keeps its room during a play, and then has what the dock leaves', () => {
  const { view, play, endPlay } = openTable();
  act(() => view.measureDock(174));
  play();
  act(() => view.measureDock(240));
  expect(view.room.dockExtraHeight).toBe(24);
  act(endPlay);
  expect(view.room.dockExtraHeight).toBe(90);
});
