import {
  considerHttpFailover,
  currentEndpoint,
  isBuiltInApiAddress,
  noteHttpSuccess,
  selectEndpoint,
  setMatchTransportLocked,
  shouldFailoverHttp,
  TRUSTED_ENDPOINTS,
  type BackendEndpoint,
} from './endpoints';

const [ravelo, legacy] = TRUSTED_ENDPOINTS;
const LOST = { hasResponse: false, alreadyRetried: false, matchLocked: false, message: 'Network Error' };

beforeEach(() => {
  setMatchTransportLocked(false);
  selectEndpoint(ravelo);
});

test.each([
  ['a lost question', { method: 'GET' }, true],
  ['no method', {}, true],
  ['a lost order, which the server may have carried out', { method: 'post' }, false],
  ['an order that found no server', { method: 'post', code: 'ENOTFOUND' }, true],
  ['an order that found no server, by the message', { method: 'post', message: 'getAddrInfo failed' }, true],
  [
    'an order that found no server, on a phone',
    { method: 'post', message: 'Unable to resolve host "api.example": No address associated with hostname' },
    true,
  ],
  ['an answer', { method: 'get', hasResponse: true }, false],
  ['a second failure', { method: 'get', alreadyRetried: true }, false],
  ['an open table', { method: 'get', code: 'ENOTFOUND', matchLocked: true }, false],
])('after %s', (_, failure, movesOn) => {
  expect(shouldFailoverHttp({ ...LOST, ...failure })).toBe(movesOn);
});

const lostFrom = ({ apiBase }: BackendEndpoint) => considerHttpFailover({ ...LOST, sentTo: apiBase });

test('moves on once, and back only when the first deployment answers again', () => {
  expect(lostFrom(ravelo)).toBe(legacy);
  expect(lostFrom(ravelo)).toBe(legacy);
  expect(lostFrom(legacy)).toBeNull();
  noteHttpSuccess('https://elsewhere.example/api/v1');
  expect(currentEndpoint()).toBe(legacy);
  noteHttpSuccess(`${ravelo.apiBase}/`);
  expect(currentEndpoint()).toBe(ravelo);
});

test('an open table stays where it is', () => {
  setMatchTransportLocked(true);
  expect(lostFrom(ravelo)).toBeNull();
  expect(selectEndpoint(legacy)).toBe(false);
  expect(selectEndpoint(ravelo)).toBe(true);
  expect(currentEndpoint()).toBe(ravelo);
});

const { host } = new URL(ravelo.apiBase);

test.each([
  [ravelo.apiBase, true],
  [`${legacy.apiBase}/auth/me?full=1`, true],
  [`https://${host}:443/api/v1/auth/me`, true],
  [`${ravelo.apiBase}evil/auth/me`, false],
  [`${ravelo.apiBase}/../../files`, false],
  [`${ravelo.apiBase}/%2e%2e/files`, false],
  [`http://${host}/api/v1/auth/me`, false],
  [`https://${host}:8443/api/v1/auth/me`, false],
  [`https://${host}@evil.example/api/v1/auth/me`, false],
  [`https://${host}.evil.example/api/v1/auth/me`, false],
  [`//${host}/api/v1/auth/me`, false],
  ['/auth/me', false],
])('%s belongs to the service: %s', (address, isOwn) => {
  expect(isBuiltInApiAddress(address)).toBe(isOwn);
});
