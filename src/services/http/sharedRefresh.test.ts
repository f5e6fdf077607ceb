import { decideSharedRefresh } from './sharedRefresh';

const UNCHANGED = {
  startedGeneration: 2,
  currentGeneration: 2,
  presented: 'refresh',
  startedUserId: 'ana',
  storedUserId: 'ana',
  storedRefreshToken: 'refresh',
  storedAccessToken: 'access',
};

test.each([
  ['nothing else happened', {}, 'keep'],
  ['the player is not known yet', { startedUserId: null }, 'keep'],
  ['somebody signed in or out', { currentGeneration: 3 }, 'discard'],
  ['the tokens are gone', { storedRefreshToken: null }, 'discard'],
  ['another tab signed somebody else in', { storedUserId: 'bia', storedRefreshToken: 'other' }, 'discard'],
  ['another tab was faster', { storedRefreshToken: 'other' }, 'use'],
  ['another tab left half a pair', { storedRefreshToken: 'other', storedAccessToken: null }, 'discard'],
])('when %s', (_, change, kind) => {
  expect(decideSharedRefresh({ ...UNCHANGED, ...change }).kind).toBe(kind);
});
