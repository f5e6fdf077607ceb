import { act, renderHook } from '@testing-library/react-native';
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { api } from '../../services/api';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import type { GameMode } from '../../utils/gameModes';
import { liquidityForStake, useLiquidityCounts } from './useLiquidityCounts';

jest.mock('../../services/api', () => ({ api: { get: jest.fn() } }));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

const counts = (mode: GameMode | undefined, searching: number) => ({
  mode,
  byStake: { '2.5': { searching } },
});

let line: FakeSocket;
/** By mode, what answers the question for its counts. */
let answers: Partial<Record<GameMode, (data: unknown) => void>>;

beforeEach(() => {
  line = new FakeSocket();
  assignSocket(line.asSocket());
  line.open();
  answers = {};
  jest.mocked(api.get).mockImplementation(
    (path) =>
      new Promise((resolve) => {
        answers[path.split('mode=')[1] as GameMode] = (data) => resolve({ data } as never);
      }),
  );
});
afterEach(() => act(disconnectSocket));

const answer = (mode: GameMode, searching: number) =>
  act(async () => answers[mode]?.(counts(mode, searching)));
const tell = (payload: unknown) => act(async () => void line.emit('liquidity:counts', payload));

function openLobby() {
  const { result, rerender } = renderHook(useLiquidityCounts, { initialProps: 'INDIVIDUAL_1V1' as GameMode });
  const shown = () => liquidityForStake(result.current, 2.5)?.searching;
  return { counts: () => result.current, shown, show: rerender };
}

test('only the counts of the mode on screen show, and an answer never overtakes the news', async () => {
  const { shown, show } = openLobby();
  await tell(counts('FFA_4P', 7));
  expect(shown()).toBeUndefined();
  await answer('INDIVIDUAL_1V1', 1);
  expect(shown()).toBe(1);
  show('FFA_4P');
  expect(shown()).toBeUndefined();
  await tell(counts(undefined, 3));
  await answer('FFA_4P', 2);
  expect(shown()).toBe(3);
});

test('news that change nothing draw nothing anew', async () => {
  const lobby = openLobby();
  await tell(counts('INDIVIDUAL_1V1', 1));
  const before = lobby.counts();
  await tell(counts('INDIVIDUAL_1V1', 1));
  await tell({ mode: 'INDIVIDUAL_1V1' });
  expect(lobby.shown()).toBe(1);
  expect(lobby.counts()).toBe(before);
});
