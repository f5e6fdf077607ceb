/*
 * Checks that a handshake answers only for the engine that asked for it, using a real socket that
 * is never told to connect.
 */
import { disconnectSocket } from '../socket';
import { writeStoredTokens } from '../tokenStorage';
import { createSocket } from './socketHandshake';
import { assignSocket, type AppSocket } from './socketState';

afterEach(disconnectSocket);

test('a line that is replaced while the token is read gets no answer, the next one does', async () => {
  const socket = createSocket();
  assignSocket(socket);
  const openLine = () => {
    const answer = jest.fn();
    // A new engine object stands for a new line; the handshake compares engines by identity after
    // its token read.
    socket.io.engine = {} as AppSocket['io']['engine'];
    (socket.auth as (answer: (auth: object) => void) => void)(answer);
    return answer;
  };
  await writeStoredTokens('access', 'refresh');
  const lost = openLine();
  // Swaps the engine while the first read is still pending, so the first handshake finds another
  // engine and stays silent.
  const current = openLine();
  await new Promise((resolve) => setImmediate(resolve));

  expect(current.mock.calls).toEqual([
    [
      expect.objectContaining({
        token: 'access',
        platform: 'android',
        supportedModes: ['INDIVIDUAL_1V1', 'FFA_4P', 'DOUBLES_SOLO'],
        leagueSchema: 2,
        capabilities: { pieceDraw1v1: true, agreementV1: true, tilePlacementFx: true },
        sessionId: expect.any(String),
      }),
    ],
  ]);
  expect(lost).not.toHaveBeenCalled();
});
