import { StackActions } from '@react-navigation/native';
import { api } from '../../services/api';
import {
  clearReactivationRequestTokenSession,
  explainRefusedEntry,
  openAccountReactivationCodeScreen,
  requestAccountReactivationByEmail,
} from './accountReactivation';

jest.mock('../../services/api', () => ({ api: { post: jest.fn() } }));
const mockPost = api.post as jest.Mock;
const navigation = { dispatch: jest.fn() };

const phone = '+5511999998888';
const closed = (body: object) => ({ response: { status: 403, data: { code: 'ACCOUNT_CLOSED', ...body } } });
const explain = (failure: unknown) => explainRefusedEntry(failure, navigation, () => 'Senha errada.');

beforeEach(() => {
  mockPost.mockReset().mockResolvedValue({ data: {} });
  clearReactivationRequestTokenSession();
});

test('a closed account with a phone gets its code before the screen for it opens', async () => {
  mockPost.mockImplementation(async () => expect(navigation.dispatch).not.toHaveBeenCalled());
  expect(await explain(closed({ phone }))).toEqual({ error: '', closedAccount: null });
  expect(mockPost.mock.calls).toEqual([['/auth/otp/send', { phone }]]);
  const opened = StackActions.push('OTPVerification', { phone, accountReactivation: true });
  expect(navigation.dispatch.mock.calls).toEqual([[opened]]);
});

test('a code that cannot be sent leaves the player where they are, with a word', async () => {
  mockPost.mockRejectedValue({ response: { status: 429, data: {} } });
  const error = 'Não foi possível enviar o código de reativação.';
  expect(await explain(closed({ phone }))).toEqual({ error, closedAccount: null });
  expect(navigation.dispatch).not.toHaveBeenCalled();
});

test('what is no matter of SMS stays with the form', async () => {
  expect(await explain(new Error())).toEqual({ error: 'Senha errada.', closedAccount: null });
  const { closedAccount } = await explain(closed({ reactivationMethods: ['email'] }));
  expect(closedAccount?.reactivationMethods).toEqual(['email']);
  expect(mockPost).not.toHaveBeenCalled();
});

test('the token of the last opened code screen asks for the next codes', async () => {
  await expect(requestAccountReactivationByEmail()).rejects.toThrow('Sessão de reativação expirada.');
  openAccountReactivationCodeScreen(navigation, { reactivationMethods: ['email'] });
  expect(navigation.dispatch).not.toHaveBeenCalled();

  const payload = {
    reactivationMethods: [],
    reactivationRequestToken: 'token',
    maskedEmail: 'a***@x.example',
  };
  openAccountReactivationCodeScreen(navigation, payload);
  const params = { maskedEmail: 'a***@x.example', codeAlreadySent: false };
  expect(navigation.dispatch.mock.calls).toEqual([[StackActions.push('AccountReactivationCode', params)]]);
  await requestAccountReactivationByEmail();
  const body = { reactivationRequestToken: 'token' };
  expect(mockPost.mock.calls).toEqual([['/auth/account/reactivate/email/request', body]]);
});
