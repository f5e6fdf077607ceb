import { act, renderHook } from '@testing-library/react-native';
import { useBottomNavStore } from '../../frame/bottomNav.store';
import { useGameStore } from '../../store/game.store';
import type { GameMode } from '../../utils/gameModes';
import { useFriendChallengeStore } from '../challenge/friendChallenge.store';
import { lobby, setLobby, useLobbyStore } from '../lobby.store';
import { beginSearch, endSearch } from '../searchControl';
import { useHomeEntrySection } from './useHomeEntrySection';

const SEARCH = { params: { mode: 'INDIVIDUAL_1V1', betAmount: 5 }, startedAt: 0, isAdmitted: true } as const;
const ROOM = { id: 'r5', buyIn: 5, prize: 9, closedOnline: false };

beforeEach(() => {
  endSearch();
  useGameStore.getState().clearGame();
  useFriendChallengeStore.setState({ dialog: null });
  setLobby(useLobbyStore.getInitialState(), true);
});

const recommend = (homeDefaultMode: GameMode) =>
  act(() => setLobby({ hasConfig: true, config: { ...lobby().config, homeDefaultMode } }));
const goHome = () => act(useBottomNavStore.getState().bumpHomeEntry);

test('each way home leads once to what the server recommends', () => {
  renderHook(useHomeEntrySection);
  expect(lobby().section).toBe('1v1');
  recommend('FFA_4P');
  expect(lobby().section).toBe('ffa');

  act(() => setLobby({ section: '1v1', choseSection: true }));
  recommend('FFA_4P');
  expect(lobby().section).toBe('1v1');
  goHome();
  expect(lobby().section).toBe('ffa');
  // Not among the modes that are played.
  recommend('DOUBLES_2V2');
  goHome();
  expect(lobby().section).toBe('1v1');
});

test.each<[string, () => void, string]>([
  ['a choice', () => setLobby({ choseSection: true }), '1v1'],
  ['a search', () => beginSearch(SEARCH), '1v1'],
  ['a question for the stake', () => setLobby({ confirmation: { room: ROOM, section: '1v1' } }), '1v1'],
  ['an invite', () => useFriendChallengeStore.setState({ dialog: 'create' }), '1v1'],
  ['a game', () => useGameStore.setState({ currentGame: { status: 'playing' } as never }), '1v1'],
  ['a finished game', () => useGameStore.setState({ currentGame: { status: 'finished' } as never }), 'ffa'],
])('with %s before the first answer of the server, the player stands at %s', (_, begin, section) => {
  renderHook(useHomeEntrySection);
  act(begin);
  recommend('FFA_4P');
  expect(lobby().section).toBe(section);
});
