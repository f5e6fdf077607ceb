/*
 * Refuses a fake socket in various ways and checks when it connects again, whether the token is
 * renewed first and when the session ends. Handlers, recovery and token storage work together for
 * real, while the refresh call and its cooldown are mocked. Fake time makes the waits exact.
 */
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { useAuthStore } from '../../store/auth.store';
import { refreshAccessToken, refreshCooldownRemainingMs } from '../http/tokenRefresh';
import { disconnectSocket } from '../socket';
import { writeStoredTokens } from '../tokenStorage';
import { bindSocketEvents } from './socketEvents';
import { assignSocket, socketState } from './socketState';

jest.mock('./socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));
// The rest of the module stays real, so that a stale refresh is still recognised by the recovery.
jest.mock('../http/tokenRefresh', () => ({
  ...jest.requireActual('../http/tokenRefresh'),
  refreshAccessToken: jest.fn(),
  refreshCooldownRemainingMs: jest.fn(() => 0),
}));

const refresh = jest.mocked(refreshAccessToken);
const cooldown = jest.mocked(refreshCooldownRemainingMs);

let line: FakeSocket;
let attempts: number[];

beforeEach(async () => {
  jest.useFakeTimers();
  // Takes the chance out of the delay: 0.85 + 0.15 * 1 gives the full backoff.
  jest.spyOn(Math, 'random').mockReturnValue(1);
  refresh.mockResolvedValue('new');
  await writeStoredTokens('old', 'refresh');
  // The refused token is the stored one, so a refusal calls for a refresh unless a test changes
  // this.
  socketState.lastHandshakeToken = 'old';
  line = new FakeSocket();
  attempts = [];
  line.onConnectCall = () => attempts.push(Date.now());
  bindSocketEvents(line.asSocket());
  assignSocket(line.asSocket());
});

afterEach(() => {
  disconnectSocket();
  jest.useRealTimers();
});

/** The waits between attempts, to the tenth of a second, of a server that refuses them all. */
async function waitsWhileRefused(code: string, forMs: number): Promise<number[]> {
  const times = [Date.now()];
  line.onConnectCall = () => {
    times.push(Date.now());
    line.refuse(code);
  };
  line.refuse(code);
  await jest.advanceTimersByTimeAsync(forMs);
  // Each attempt is set against the time before it, the first against the start; rounding hides
  // stray milliseconds.
  return times.slice(1).map((time, index) => Math.round((time - times[index]) / 100) * 100);
}

test('waits longer with every refusal', async () => {
  // The waits double from 500 up to the limit of 5,000 and add up to 17,500 ms, so the next
  // attempt lies beyond the 18,000 played.
  expect(await waitsWhileRefused('TEMPORARILY_UNAVAILABLE', 18_000)).toEqual([
    0, 500, 1000, 2000, 4000, 5000, 5000,
  ]);
  // The next attempt succeeds, and that connect sets the backoff back to 0 and 500.
  line.onConnectCall = () => line.open();
  await jest.advanceTimersByTimeAsync(5000);
  expect(await waitsWhileRefused('TEMPORARILY_UNAVAILABLE', 1000)).toEqual([0, 500]);
});

test('a token that is refused however fresh it is slows the attempts down', async () => {
  // The third refusal in a row reaches the slow delay, although each refresh in between succeeds.
  expect(await waitsWhileRefused('INVALID_TOKEN', 61_000)).toEqual([0, 500, 30_000, 30_000]);
});

test('waits for the pause that the server asked of refreshes', async () => {
  // Holds for the first delay only; the attempt after it would come at 20,500 ms, past the time
  // played.
  cooldown.mockReturnValueOnce(20_000);
  expect(await waitsWhileRefused('TOKEN_EXPIRED', 20_100)).toEqual([20_000]);
});

test('a token that was replaced meanwhile is not renewed again', async () => {
  // The stored token now differs from the refused one, so the recovery connects with it straight
  // away.
  socketState.lastHandshakeToken = 'older than old';
  line.refuse('TOKEN_EXPIRED');
  await jest.advanceTimersByTimeAsync(10);
  expect(attempts).toHaveLength(1);
  expect(refresh).not.toHaveBeenCalled();
});

const answered = (status: number) => Object.assign(new Error('Refused'), { response: { status } });

test.each([
  ['a server in trouble', answered(503), 1],
  ['a refresh overtaken by another', Object.assign(new Error('Stale refresh'), { staleSession: true }), 1],
  ['a session that is over', answered(401), 0],
])('after %s', async (_, failure, attemptsLater) => {
  const logout = jest.spyOn(useAuthStore.getState(), 'logout').mockResolvedValue();
  refresh.mockRejectedValueOnce(failure);
  line.refuse('TOKEN_EXPIRED');
  await jest.advanceTimersByTimeAsync(5000);
  expect(attempts).toHaveLength(attemptsLater);
  // The logout comes exactly where no further attempt does.
  expect(logout).toHaveBeenCalledTimes(1 - attemptsLater);
  expect(socketState.socket === null).toBe(attemptsLater === 0);
});
