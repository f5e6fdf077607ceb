import { isOtaApplyBlocked, type OtaActivity } from './isOtaApplyBlocked';

const AT_REST: OtaActivity = {
  routeName: 'Main',
  queueStatus: 'idle',
  isPlaying: false,
  matchProposal: null,
  isInTournament: false,
  isCalled: false,
  guards: {},
};

const proposal = { gameId: 'g', betAmount: 0, requiresDeviceAdmission: false, privateInvite: true };

test.each<[string, Partial<OtaActivity>, boolean]>([
  ['in the lobby', {}, false],
  ['before there is a screen', { routeName: null }, false],
  ['at sign-in', { routeName: 'Login' }, false],
  ['at a table', { isPlaying: true }, true],
  ['with a match to accept', { matchProposal: proposal }, true],
  ['enrolled in a tournament', { isInTournament: true }, true],
  ['called to a tournament table', { isCalled: true }, true],
  ['in the queue', { queueStatus: 'queuing' }, true],
  ['while the lobby only prepares a search', { guards: { 'mode-select-queue': true } }, true],
  ['paying in', { guards: { 'wallet-money': true } }, true],
  ['in the wallet', { routeName: 'Wallet' }, true],
  ['watching a tournament', { routeName: 'TournamentSpectate' }, true],
])('%s', (_where, activity, expected) => {
  expect(isOtaApplyBlocked({ ...AT_REST, ...activity })).toBe(expected);
});
