import { shouldLogoutAfterRefreshFailure } from './sessionExpiry';
import { removeStoredTokens, writeStoredTokens } from './tokenStorage';

const refused = (status: number, code?: string) => ({
  message: 'Refused',
  response: { status, data: { code } },
});

describe.each([
  ['with stored tokens', () => writeStoredTokens('access', 'refresh'), false],
  ['without a token', removeStoredTokens, true],
])('a refresh that failed %s', (_, prepare, endsWhenUnclear) => {
  beforeEach(prepare);

  test.each([
    ['a sign-in meanwhile', Object.assign(new Error('Stale refresh'), { staleSession: true }), false],
    ['a server in trouble', refused(503), false],
    ['trouble behind a refusal', refused(401, 'TEMPORARILY_UNAVAILABLE'), false],
    ['the cooldown', new Error('Refresh cooldown active'), false],
    ['a revoked session', refused(400, 'SESSION_REVOKED'), true],
    ['a refusal', refused(403), true],
    ['nothing to refresh with', new Error('No refresh token'), true],
    ['no answer', new Error('Network Error'), endsWhenUnclear],
    ['an error of the server', refused(500), endsWhenUnclear],
  ])('because of %s', async (__, failure, isOver) => {
    expect(await shouldLogoutAfterRefreshFailure(failure)).toBe(isOver);
  });
});
