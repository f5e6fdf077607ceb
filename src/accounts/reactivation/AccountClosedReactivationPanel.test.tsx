import { StackActions } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { api } from '../../services/api';
import { AccountClosedReactivationPanel } from './AccountClosedReactivationPanel';
import type { AccountClosedPayload } from './closedAccount';

const mockNavigation = { dispatch: jest.fn(), isFocused: jest.fn() };
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => mockNavigation,
}));
jest.mock('../../services/api', () => ({ api: { post: jest.fn() } }));
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
const mockPost = api.post as jest.Mock;

const byEmail: AccountClosedPayload = {
  reactivationMethods: ['email'],
  maskedEmail: 'a***@x.example',
  reactivationRequestToken: 'token',
};
const FAILURE = 'Não foi possível enviar o código agora. Tente novamente em instantes.';
const reactivate = () => act(async () => fireEvent.press(screen.getByRole('button')));

beforeEach(() => {
  mockPost.mockReset().mockResolvedValue({ data: {} });
  mockNavigation.isFocused.mockReturnValue(true);
});

test('sends a code to the e-mail and opens the screen for it', async () => {
  mockPost.mockRejectedValueOnce(new Error());
  render(<AccountClosedReactivationPanel payload={byEmail} />);
  await reactivate();
  expect(screen.getByText(FAILURE)).toBeTruthy();
  expect(mockNavigation.dispatch).not.toHaveBeenCalled();

  await reactivate();
  expect(screen.queryByText(FAILURE)).toBeNull();
  const params = { maskedEmail: 'a***@x.example', codeAlreadySent: true };
  expect(mockNavigation.dispatch.mock.calls).toEqual([
    [StackActions.push('AccountReactivationCode', params)],
  ]);
});

test('a player who has gone on meanwhile is not called back', async () => {
  mockNavigation.isFocused.mockReturnValue(false);
  render(<AccountClosedReactivationPanel payload={byEmail} />);
  await reactivate();
  expect(mockNavigation.dispatch).not.toHaveBeenCalled();
});

test('without a way back the word of the support stands alone', () => {
  render(<AccountClosedReactivationPanel payload={{ ...byEmail, reactivationMethods: [] }} />);
  expect(screen.queryByRole('button')).toBeNull();
  expect(screen.queryByText(/E-mail/)).toBeNull();
});
