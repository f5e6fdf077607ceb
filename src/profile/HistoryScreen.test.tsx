import { act, fireEvent, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { openRoute } from '../navigation/navigationRef';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { HistoryScreen } from './HistoryScreen';

jest.mock('../services/api', () => ({ api: { get: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../navigation/navigationRef', () => ({
  ...jest.requireActual('../navigation/navigationRef'),
  openRoute: jest.fn(),
}));

const match = (id: string) => ({ id, result: 'win', opponents: [{ nickname: `Rival ${id}` }] });

// The list draws its rows bit by bit, also after a test.
jest.useFakeTimers();

/** By page; none is no answer. */
let pages: Record<number, object | undefined>;
const asked: number[] = [];
beforeEach(() => {
  useAuthStore.setState({ user: { id: 'ana' } });
  useAuthStore.setState({ user: null });
  asked.length = 0;
  pages = {
    1: { games: [match('a'), match('b')], hasMore: true },
    2: { games: [match('b'), match('c')], hasMore: false },
  };
  (api.get as jest.Mock).mockImplementation(async (path: string) => {
    const page = Number(path.split('?page=')[1]);
    asked.push(page);
    if (!pages[page]) throw new Error('Network Error');
    return { data: pages[page] };
  });
});

const open = () => openScreen('History', HistoryScreen, { params: { navContext: 'inicio' } });
const list = () => screen.UNSAFE_getByType(FlatList).props;
const reachEnd = () =>
  act(async () =>
    list().onViewableItemsChanged({ changed: [{ isViewable: true, index: list().data.length - 1 }] }),
  );
const pull = () => act(async () => list().refreshControl.props.onRefresh());
const press = (name: string | RegExp) =>
  act(async () => void fireEvent.press(screen.getByRole('button', { name })));
const rivals = () => screen.queryAllByText(/^vs /).map(({ props }) => props.children);

test('older matches follow at the end of the list, until there are none', async () => {
  await open();
  expect(rivals()).toEqual(['vs Rival a', 'vs Rival b']);
  await reachEnd();
  await reachEnd();
  expect(rivals()).toEqual(['vs Rival a', 'vs Rival b', 'vs Rival c']);
  expect(asked).toEqual([1, 2]);
  await press(/Rival c/);
  expect(openRoute).toHaveBeenCalledWith('MatchHistoryDetail', { gameId: 'c', navContext: 'inicio' });
});

test('a page that fails is asked for again at the next end, or when the player wants it', async () => {
  const second = pages[2];
  pages[2] = undefined;
  await open();
  await reachEnd();
  await reachEnd();
  expect(asked).toEqual([1, 2, 2]);
  pages[2] = second;
  await press('Tentar novamente');
  expect(rivals()).toHaveLength(3);
});

test('after a failed refresh the list stays, and goes on once the newest matches are known', async () => {
  const first = pages[1];
  await open();
  pages[1] = undefined;
  await pull();
  await reachEnd();
  expect(rivals()).toHaveLength(2);
  expect(asked).toEqual([1, 1]);
  pages[1] = first;
  await press('Tentar novamente');
  expect(asked).toEqual([1, 1, 1, 2]);
  expect(rivals()).toHaveLength(3);
});

test('what was listed for another question does not stay among the matches', async () => {
  await open();
  pages[1] = { games: [match('b')] };
  await act(async () => useAuthStore.setState({ user: { id: 'bia' } }));
  expect(rivals()).toEqual(['vs Rival b']);
});

test('without matches, and without an answer, the screen says so', async () => {
  pages[1] = undefined;
  await open();
  expect(screen.getByText('Não foi possível carregar seu histórico.')).toBeOnTheScreen();
  pages[1] = { games: [] };
  await press('Tentar novamente');
  expect(screen.getByText('Nenhuma partida finalizada encontrada.')).toBeOnTheScreen();
});
