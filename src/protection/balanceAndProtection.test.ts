import { openWire } from '../../tests/helpers/openWire';
import { httpClient } from '../services/http/httpClient';
import { assignSocket } from '../services/realtime/socketState';
import { api } from '../services/api';
import { noteLineAnswer, noteLineLost } from '../services/lineBack';
import { disconnectSocket } from '../services/socket';
import { writeStoredTokens } from '../services/tokenStorage';
import { followBalanceAndProtection } from './balanceAndProtection';

jest.mock('../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

let asked: string[];
let wire: ReturnType<typeof openWire>;

/** The service refuses whatever it is asked to do. */
const refuse = async (path: string) => {
  await api.post(path, {}, { tellsOwnErrors: true }).catch(() => undefined);
};

beforeEach(async () => {
  asked = [];
  await writeStoredTokens('access', 'refresh');
  httpClient.defaults.adapter = async (config) => {
    const isQuestion = config.method === 'get';
    if (isQuestion) asked.push(config.url ?? '');
    const response = { data: { id: 'ana' }, status: 200, statusText: '', headers: {}, config };
    if (isQuestion) return response;
    throw Object.assign(new Error('Refused'), {
      isAxiosError: true,
      config,
      response: { ...response, status: 409 },
    });
  };
  wire = openWire();
  assignSocket(wire.socket);
});
afterEach(disconnectSocket);

const BOTH = ['/auth/me', '/responsible-play/status'];
const ALL = ['/auth/me', '/cosmetics/balance', '/responsible-play/status'];

const loseLine = () => {
  wire.drop();
  wire.connect();
};

test.each<[string, () => unknown, string[]]>([
  ['at the start, where others ask', () => undefined, []],
  ['when the line is back', loseLine, ALL],
  ['when it is, and the connection has outlasted it', () => (noteLineLost(), noteLineAnswer()), ALL],
  [
    'once, when both were answered just now',
    () => refuse('/wallet/withdraw').then(settle).then(loseLine),
    ALL,
  ],
  ['when money is refused', () => refuse('/wallet/withdraw'), BOTH],
  ['when a search is refused', () => wire.say('queue:error', { message: 'Saldo insuficiente.' }), BOTH],
  ['not when a message is refused', () => refuse('/social/chat'), []],
])('balance and protection are asked for again: %s', async (_, happens, questions) => {
  const stop = followBalanceAndProtection();
  await happens();
  await settle();
  stop();
  expect(asked.sort()).toEqual(questions);
});
