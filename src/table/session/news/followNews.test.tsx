import { act, screen } from '@testing-library/react-native';
import { showAtTable } from '../../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../../store/game.store';
import type { GameState } from '../../rules/types';
import { SpokenNews } from '../../view/SpokenNews';
import { followNews } from './followNews';

jest.mock('../../../platform/audio', () => ({}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const DOUBLE = { tile: [6, 6], side: 'left', flipped: false } as const;

function sitDown() {
  const table = tableOnTurn([[6, 2]], { board: [DOUBLE], currentPlayerIndex: 1 });
  const stop = followNews(table);
  showAtTable(table, <SpokenNews />);
  return { table, stop };
}

const move = (next: Partial<GameState>) =>
  act(() => useGameStore.setState(({ currentGame }) => ({ currentGame: { ...currentGame!, ...next } })));
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('the words stay until there are new ones, and what comes at once is said together', () => {
  const { stop } = sitDown();
  move({ turnCount: 1, currentPlayerIndex: 0 });
  move({ turnCount: 2, currentPlayerIndex: 1 });
  move({ turnCount: 3, currentPlayerIndex: 0 });
  expect(screen.getByText('Adversário passou. Sua vez.')).toBeOnTheScreen();
  pass(1000);
  expect(screen.getByText('Você passou. Adversário passou. Sua vez.')).toBeOnTheScreen();
  pass(60_000);
  expect(screen.getByText('Você passou. Adversário passou. Sua vez.')).toBeOnTheScreen();
  stop();
});

test('the same words said again are news to a screen reader', () => {
  const { table, stop } = sitDown();
  const drawing = { rules: { canDraw: true }, boneyard: [null, null, null] };
  move(drawing);
  const draw = () => {
    const [me, other] = useGameStore.getState().currentGame!.players;
    const { boneyard } = useGameStore.getState().currentGame!;
    move({ players: [me, { ...other, hand: [...other.hand, null] }], boneyard: boneyard.slice(1) });
    pass(1000);
    return table.state.getState().news;
  };
  const [first, second] = [draw(), draw()];
  expect(second).toEqual({ id: first!.id + 1, text: first!.text });
  stop();
});

test('a pass shows for a moment at the seat of who passes', () => {
  const { table, stop } = sitDown();
  move({ turnCount: 1, currentPlayerIndex: 0 });
  expect(table.reactions.state.getState().bubbles).toMatchObject({
    other: { label: 'Passou', durationMs: 1500, seat: 1 },
  });
  expect(table.reactions.state.getState().bubbles.me).toBeUndefined();
  stop();
});
