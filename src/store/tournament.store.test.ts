import { getItem, setItem } from '../platform/storage';
import { useTournamentStore } from './tournament.store';

const { loadFromStorage, setActiveTournament, clearActiveTournament } = useTournamentStore.getState();
const CUP = { tournamentId: 'cup', tournamentName: 'Copa', startsAt: '2027-01-01T12:00:00Z', entryFee: 5 };

test.each(['{', 'null', '"cup"', JSON.stringify({ ...CUP, startsAt: undefined })])(
  'does without a stored enrolment that reads %s',
  async (stored) => {
    await setItem('active_tournament', stored);
    await loadFromStorage();
    expect(useTournamentStore.getState().activeTournament).toBeNull();
  },
);

test('remembers an enrolment over a restart until it ends', async () => {
  await setActiveTournament(CUP);
  useTournamentStore.setState({ activeTournament: null });
  await loadFromStorage();
  expect(useTournamentStore.getState().activeTournament).toEqual(CUP);
  await clearActiveTournament();
  expect(await getItem('active_tournament')).toBeNull();
});
