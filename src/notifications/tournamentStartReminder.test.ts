import * as storage from '../platform/storage';
import {
  claimTournamentStartReminderToast as claim,
  parseTournamentStartReminderMinutes,
  shouldSuppressTournamentStartReminderPush as isRepeated,
} from './tournamentStartReminder';

afterEach(() => jest.restoreAllMocks());

test.each([
  [{ minutes: 15 }, 15],
  [{ minutes: '5', type: 'MATCH_PROPOSAL' }, 5],
  [{ type: 'TOURNAMENT_REMINDER_2' }, 2],
  [{ minutes: 10, type: 'TOURNAMENT_REMINDER_5' }, 5],
  [{ minutes: 10 }, undefined],
  [{ minutes: null, type: 'tournament_reminder' }, undefined],
])('%j comes so many minutes before: %s', (payload, minutes) => {
  expect(parseTournamentStartReminderMinutes(payload)).toBe(minutes);
});

test('each reminder of each tournament is shown once, and its push stays silent from then on', async () => {
  const push = { type: 'TOURNAMENT_REMINDER_5', tournamentId: 'cup', minutes: '5' };
  expect(await isRepeated(push)).toBe(false);
  expect(await isRepeated(push)).toBe(false);
  expect(await claim({ tournamentId: 'cup', minutes: 5 })).toBe(true);
  expect(await claim({ tournamentId: 'cup', minutes: 5 })).toBe(false);
  expect(await isRepeated(push)).toBe(true);
  expect(await isRepeated({ ...push, minutes: 2 })).toBe(false);
  expect(await claim({ tournamentId: 'cup', minutes: 2 })).toBe(true);
  expect(await claim({ tournamentId: 'league', minutes: 5 })).toBe(true);
});

test("the server's mark is used up even by a reminder that was shown before", async () => {
  await claim({ tournamentId: 'night', minutes: 15 });
  expect(await claim({ tournamentId: 'night', minutes: 15, dedupeKey: 'night-15' })).toBe(false);
  expect(await isRepeated({ type: 'tournament_starting', dedupeKey: 'night-15' })).toBe(true);
  expect(await isRepeated({ type: 'MATCH_PROPOSAL', dedupeKey: 'night-15' })).toBe(false);
  expect(await claim({ tournamentId: 'other', minutes: 15, dedupeKey: 'night-15' })).toBe(false);
});

test.each(['access_token', 'kyc_document_draft_v1', '@pedravox_consent_v1'] as const)(
  "a reminder cannot write over the app's own %s",
  async (dedupeKey) => {
    await storage.setItem(dedupeKey, 'kept');
    expect(await claim({ tournamentId: dedupeKey, minutes: 5, dedupeKey })).toBe(true);
    expect(await storage.getItem(dedupeKey)).toBe('kept');
  },
);

test('storage that fails hides no reminder', async () => {
  jest.spyOn(storage, 'getItem').mockRejectedValue(new Error('full'));
  jest.spyOn(storage, 'setItem').mockRejectedValue(new Error('full'));
  expect(await claim({ tournamentId: 'cup', minutes: 5, dedupeKey: 'x' })).toBe(true);
});
