import type { ActiveTournament } from '../store/tournament.store';
import { decideNotificationTap, type PushNotificationData } from './notificationTap';

const HELD: ActiveTournament = {
  tournamentId: 'held',
  tournamentName: 'Copa da Praça',
  startsAt: '2027-01-01T13:00:00.000Z',
  entryFee: 10,
};
const waitingRoom = (params: object) => ({ action: 'open', route: 'TournamentWaiting', params });

test.each<[string, PushNotificationData, ActiveTournament | null, object | null]>([
  ['identity check', { type: 'kyc_rejected' }, null, { action: 'open', route: 'KYC' }],
  [
    'ready match of a named tournament',
    { type: 'TOURNAMENT_MATCH_READY', gameId: 'g', tournamentId: 'pushed' },
    HELD,
    waitingRoom({ tournamentId: 'pushed' }),
  ],
  [
    'ready match of the held tournament',
    { type: 'TOURNAMENT_MATCH_READY', gameId: 'g' },
    HELD,
    waitingRoom(HELD),
  ],
  ['ready match of no tournament', { type: 'TOURNAMENT_MATCH_READY', gameId: 'g' }, null, null],
  ['ready match without a game', { type: 'TOURNAMENT_MATCH_READY', tournamentId: 'pushed' }, HELD, null],
  [
    'ready match without a game, marked as a table',
    { type: 'TOURNAMENT_MATCH_READY', kind: 'open_table', openTableId: 'o' },
    null,
    { action: 'offerTable', intent: { openTableId: 'o', betAmount: 0 } },
  ],
  [
    'open table with its stake as a text',
    { type: 'open_table', openTableId: 'o', stake: '2.5' },
    null,
    { action: 'offerTable', intent: { openTableId: 'o', betAmount: 2.5 } },
  ],
  ['open table with an id of another type', { type: 'open_table', openTableId: 7 }, null, null],
  [
    'proposal',
    { kind: 'match', gameId: 'g', betAmount: '5' },
    null,
    { action: 'checkProposal', gameId: 'g', betAmount: 5 },
  ],
  ['proposal with an id of another type', { type: 'match_proposal', gameId: ['g'] }, null, null],
  [
    'reminder while no tournament is held',
    { type: 'TOURNAMENT_REMINDER_5', tournamentId: 'pushed' },
    null,
    waitingRoom({ tournamentId: 'pushed' }),
  ],
  ['reminder of the held tournament', { type: 'tournament_starting' }, HELD, waitingRoom(HELD)],
  ['reminder of no tournament', { type: 'tournament_starting' }, null, null],
  ['news of the lobby', { type: 'QUEUE_WAITING_PLAYER', gameId: 'g' }, HELD, null],
])('%s', (_, data, activeTournament, expected) => {
  expect(decideNotificationTap(data, activeTournament)).toEqual(expected);
});
