/*
 * Runs the PIN reset hook against a mocked `api.post`, from the request for a code to the
 * confirmation of the new PIN. The helpers type into its two forms and trigger its two requests
 * inside `act`. They read `panel.current` afresh on each call, since a render replaces what it
 * holds and an older copy would still have the former values.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { usePinReset } from './usePinReset';

jest.mock('../../services/api', () => ({ api: { post: jest.fn() } }));
const mockPost = api.post as jest.Mock;
const loadStatus = jest.fn(async () => undefined);
const leavePinReset = jest.fn();

/**
 * useSingleRequest is a hook too, so it has to be called inside the rendered callback, where both
 * forms get the same one.
 */
const open = () =>
  renderHook(() => usePinReset({ requests: useSingleRequest(), loadStatus, leavePinReset })).result;
type Panel = ReturnType<typeof open>;

const prove = (panel: Panel, field: 'phoneCode' | 'password', text: string) =>
  act(() => panel.current.proof.field(field).onChangeText(text));
/**
 * The confirmation repeats the PIN unless a test wants the two to differ.
 */
const typePin = (panel: Panel, pin: string, confirmation = pin) =>
  act(() => {
    panel.current.newPin.field('newPin').onChangeText(pin);
    panel.current.newPin.field('confirmation').onChangeText(confirmation);
  });
const request = (panel: Panel) => act(async () => panel.current.requestPinResetCode('email'));
const confirm = (panel: Panel) => act(async () => panel.current.newPin.submit());

beforeEach(() => {
  jest.useFakeTimers();
  // mockReset also drops calls and replies left by the test before, such as a rejection, ahead of
  // the plain empty reply.
  mockPost.mockReset().mockResolvedValue({ data: {} });
  useAuthStore.setState({ refreshUser: async () => true });
});

// '12-34' keeps four digits once the dash is gone and counts as a token; '123' is one short, and
// the number 1234 is not text.
test.each([
  ['12-34', true, '1234'],
  ['123', false, ''],
  [1234, false, ''],
  [undefined, false, ''],
])('a token %j: identity confirmed %s', async (resetToken, isIdentityConfirmed, resetCode) => {
  mockPost.mockResolvedValue({ data: { resetToken } });
  const panel = open();
  await request(panel);
  expect(panel.current).toMatchObject({
    channel: 'email',
    isIdentityConfirmed,
    newPin: { values: { resetCode } },
  });
});

// Three characters and a blank password are both left out of the first request. Its reply has no
// token, so the proofs stay in their form and the second request can send them completed.
test('sends the proofs that were given: a password as it was typed, a code from four characters on', async () => {
  const panel = open();
  prove(panel, 'phoneCode', '123');
  prove(panel, 'password', '  ');
  await request(panel);
  prove(panel, 'phoneCode', '1234');
  prove(panel, 'password', ' praça ');
  await request(panel);
  // toEqual treats a key that is undefined like one that is absent, which is how the first body
  // matches.
  expect(mockPost.mock.calls.map(([, body]) => body)).toEqual([
    { channel: 'email' },
    { channel: 'email', currentOtp: '1234', password: ' praça ' },
  ]);
});

test('a new PIN of five digits is not sent; one that is confirmed wrongly is for the server to refuse', async () => {
  const panel = open();
  await request(panel);
  // Forgets the request for the code as well, so the checks below speak of the confirmation alone.
  mockPost.mockReset().mockRejectedValue(new Error('Os PINs não coincidem.'));
  // The mask drops the letter, which leaves 12345: one digit too few.
  typePin(panel, '12a345');
  await confirm(panel);
  expect(panel.current.newPin.errors.general).toBe('O novo PIN deve ter 6 dígitos.');
  expect(mockPost).not.toHaveBeenCalled();

  // Seven digits are cut to 123456. Typing also takes the earlier error away.
  typePin(panel, '1234567', '654321');
  expect(panel.current.newPin.errors.general).toBe('');
  await confirm(panel);
  // The otp is empty because no reset code was typed; only the length of the PIN is checked before
  // sending.
  expect(mockPost.mock.calls[0][1]).toEqual({ otp: '', pin: '123456', confirmPin: '654321' });
  expect(panel.current).toMatchObject({
    newPin: { errors: { general: 'Os PINs não coincidem.' }, values: { newPin: '123456' } },
    channel: 'email',
  });
});

test('no secret is left after the reset', async () => {
  const panel = open();
  prove(panel, 'phoneCode', '123456');
  prove(panel, 'password', 'praça');
  await request(panel);
  act(() => panel.current.newPin.field('resetCode').onChangeText('654321'));
  typePin(panel, '482913');
  await confirm(panel);
  const { proof, newPin, channel } = panel.current;
  // All values joined into one string: a single field left filled would make it non-empty.
  expect(Object.values({ ...proof.values, ...newPin.values }).join('')).toBe('');
  expect(channel).toBeNull();
  expect(loadStatus).toHaveBeenCalled();
  expect(leavePinReset).toHaveBeenCalled();
});
