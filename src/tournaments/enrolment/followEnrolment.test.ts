import { openWire } from '../../../tests/helpers/openWire';
import { api } from '../../services/api';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import { useToastStore } from '../../store/toast.store';
import { useTournamentStore } from '../../store/tournament.store';
import { followEnrolment } from './followEnrolment';

jest.mock('../../services/api', () => ({
  ...jest.requireActual<object>('../../services/api'),
  api: { get: jest.fn() },
}));
jest.mock('../../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

afterEach(() => {
  disconnectSocket();
  jest.useRealTimers();
});

test('all who follow a tournament share its questions and hear its end once, until the last has gone', async () => {
  jest.useFakeTimers();
  const wire = openWire();
  assignSocket(wire.socket);
  const get = jest.mocked(api.get).mockResolvedValue({ data: { status: 'OPEN' } } as never);
  const asked = async (ms: number) => {
    get.mockClear();
    await jest.advanceTimersByTimeAsync(ms);
    return get.mock.calls.filter(([path]) => path.endsWith('/my-result')).length;
  };
  const enrolment = { tournamentId: 'cup', tournamentName: 'Copa', startsAt: '', entryFee: 5 };
  void useTournamentStore.getState().setActiveTournament(enrolment);

  const [leaveBar, leaveRoom, leaveBracket] = [true, true, false].map((asks) => followEnrolment('cup', asks));
  expect(get).toHaveBeenCalledTimes(1);
  expect(await asked(20_000)).toBe(4);
  leaveBar();
  expect(await asked(20_000)).toBe(4);
  leaveRoom();
  expect(await asked(20_000)).toBe(0);

  const cancelled = { tournamentId: 'cup', reason: 'Chuva' };
  wire.say('tournament:cancelled', cancelled);
  expect(useTournamentStore.getState().activeTournament).toBeNull();
  leaveBracket();
  void useTournamentStore.getState().setActiveTournament(enrolment);
  wire.say('tournament:cancelled', cancelled);
  expect(useTournamentStore.getState().activeTournament).toEqual(enrolment);
  expect(useToastStore.getState().toasts.map(({ message }) => message)).toEqual([
    'Torneio cancelado — Chuva.',
  ]);
});
