/*
 * Checks that funnel events are posted once per attempt, that a post that failed is made again by
 * a later call, and that payloads and failure codes carry accepted values only. The module under
 * test remembers between calls what it has sent, so that memory and the mock's list of calls are
 * both cleared before each test.
 */
import { api } from '../../services/api';
import {
  beginNextKycAttemptTracking,
  kycFunnelPayload,
  kycUploadFailureCode,
  trackKycFunnel,
} from './kycFunnel';

jest.mock('../../services/api', () => ({ api: { post: jest.fn(async () => ({})) } }));

const post = jest.mocked(api.post);
const sentEvents = () => post.mock.calls.map(([, body]) => body);

beforeEach(() => {
  post.mockClear();
  beginNextKycAttemptTracking();
});

test('each step is told once per attempt, and each reason for a stop', async () => {
  const steps = async () => {
    // Not awaited, so the next call arrives while this post is still open; it is dropped only
    // because the key is taken before the post begins.
    void trackKycFunnel('kyc_opened');
    await trackKycFunnel('kyc_opened');
    await trackKycFunnel('kyc_next_blocked', { code: 'MISSING_DOC_TYPE' });
    await trackKycFunnel('kyc_next_blocked', { code: 'MISSING_DOC_TYPE' });
    await trackKycFunnel('kyc_next_blocked', { code: 'MISSING_FRONT' });
  };
  await steps();
  const once = [
    { event: 'kyc_opened' },
    { event: 'kyc_next_blocked', code: 'MISSING_DOC_TYPE' },
    { event: 'kyc_next_blocked', code: 'MISSING_FRONT' },
  ];
  expect(sentEvents()).toEqual(once);
  beginNextKycAttemptTracking();
  await steps();
  expect(sentEvents()).toEqual([...once, ...once]);
});

test('what did not get through is told by the next call', async () => {
  // Only the first post rejects: the first call frees its key, the second posts again and keeps
  // it, the third finds it taken. Three calls make two posts.
  post.mockRejectedValueOnce(new Error('offline'));
  await trackKycFunnel('kyc_front_ready', { documentType: 'RG' });
  await trackKycFunnel('kyc_front_ready', { documentType: 'RG' });
  await trackKycFunnel('kyc_front_ready', { documentType: 'RG' });
  expect(post).toHaveBeenCalledTimes(2);
});

// A code may have 40 characters at most, so 41 times A becomes BLOCKED, just as lower case does.
test.each([
  ['kyc_next_blocked', { code: 'missing' }, { code: 'BLOCKED' }],
  ['kyc_next_blocked', { code: 'A'.repeat(41) }, { code: 'BLOCKED' }],
  ['kyc_front_ready', { documentType: 'Passaporte' }, {}],
  ['kyc_front_ready', { documentType: 'CNH', code: 'EXTRA' }, { documentType: 'CNH' }],
  ['kyc_opened', { documentType: 'CNH' }, {}],
] as const)('%s with %j', (event, details, extra) => {
  expect(kycFunnelPayload(event, details)).toEqual({ event, ...extra });
});

test.each([
  [new Error('offline'), 'NETWORK'],
  [{ response: { status: 413 } }, 'PAYLOAD_TOO_LARGE'],
  [{ response: { status: 400, data: { code: 'DOCUMENTS_INVALID' } } }, 'DOCUMENTS_INVALID'],
  [{ response: { status: 400, data: { code: 'not a code' } } }, 'VALIDATION'],
  [{ response: { status: 409, data: {} } }, 'SERVER'],
])('a failed upload: %j', (failure, code) => {
  expect(kycUploadFailureCode(failure)).toBe(code);
});
