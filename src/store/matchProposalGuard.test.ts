import { currentRouteName } from '../navigation/navigationRef';
import type { GameState } from '../table/rules/types';
import { useGameStore, type MatchProposal } from './game.store';
import { applyMatchProposalIfAllowed, markMatchProposalTerminal } from './matchProposalGuard';

jest.mock('../navigation/navigationRef', () => ({ currentRouteName: jest.fn() }));

const propose = (gameId: string) => {
  const proposal: MatchProposal = {
    gameId,
    betAmount: 5,
    requiresDeviceAdmission: false,
    privateInvite: false,
  };
  return applyMatchProposalIfAllowed(proposal, useGameStore.getState().setMatchProposal);
};
const shownGameId = () => useGameStore.getState().matchProposal?.gameId;

beforeEach(() => {
  useGameStore.getState().clearGame();
  jest.mocked(currentRouteName).mockReturnValue('Main');
});

test('lets a proposal in, and no second one over it', () => {
  expect(propose('first')).toBe(true);
  expect(propose('second')).toBe(false);
  expect(shownGameId()).toBe('first');
});

test('refuses a late copy of a proposal that has ended, even for the next player', () => {
  markMatchProposalTerminal('ended');
  useGameStore.getState().clearGame();
  expect(propose('ended')).toBe(false);
  expect(shownGameId()).toBeUndefined();
});

test.each([
  ['a table on screen', 'Game', 'finished', false],
  ['a running game behind another screen', 'Main', 'playing', false],
  ['a game about to begin', 'Main', 'waiting', false],
  ['a finished game behind another screen', 'Main', 'finished', true],
  ['a navigator that is not ready', null, 'finished', true],
] as const)('with %s', (_, route, status, isAllowed) => {
  jest.mocked(currentRouteName).mockReturnValue(route);
  useGameStore.getState().setGame({ id: 'table', status } as GameState);
  expect(propose('next')).toBe(isAllowed);
});
