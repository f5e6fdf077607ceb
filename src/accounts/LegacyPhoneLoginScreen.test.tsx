import { act, fireEvent, screen } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { navigationRef } from '../navigation/navigationRef';
import { api } from '../services/api';
import { LegacyPhoneLoginScreen } from './LegacyPhoneLoginScreen';

jest.mock('../services/api', () => ({ api: { post: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
const mockPost = api.post as jest.Mock;

const field = () => screen.getByPlaceholderText('(11) 99999-9999');
const send = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Receber código' })));
const goBack = () => act(async () => fireEvent.press(screen.getByLabelText('Voltar ao login')));
const open = () => openScreen('LegacyPhoneLogin', LegacyPhoneLoginScreen, { below: ['Login'] });

beforeEach(() => mockPost.mockReset().mockResolvedValue({ data: null }));

test('sends a code to the pasted number and asks for it', async () => {
  await open();
  fireEvent.changeText(field(), '+55 11 99999-8888');
  expect(field().props.value).toBe('(11) 99999-8888');
  await send();
  expect(mockPost.mock.calls).toEqual([['/auth/otp/send', { phone: '+5511999998888' }]]);
  expect(openRoutes()).toEqual(['Login', 'LegacyPhoneLogin', 'OTPVerification']);
  const params = { phone: '+5511999998888', legacyPhoneLogin: true };
  expect(navigationRef.getCurrentRoute()?.params).toEqual(params);
});

test('a number without its last digit is not sent', async () => {
  await open();
  fireEvent.changeText(field(), '1199999888');
  await send();
  expect(screen.getByText('Digite um celular com DDD')).toBeTruthy();
  expect(mockPost).not.toHaveBeenCalled();
});

test('a refusal is told, and the number stays', async () => {
  mockPost.mockRejectedValue({ response: { status: 429, data: { error: 'Aguarde um minuto.' } } });
  await open();
  fireEvent.changeText(field(), '11999998888');
  await send();
  expect(screen.getByText('Aguarde um minuto.')).toBeTruthy();
  expect(field().props.value).toBe('(11) 99999-8888');
});

test('a code that was sent too late for the player opens nothing', async () => {
  let answer: (reply: object) => void = () => undefined;
  mockPost.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  await open();
  fireEvent.changeText(field(), '11999998888');
  await send();
  await goBack();
  await act(async () => answer({ data: null }));
  expect(openRoutes()).toEqual(['Login']);
});

test('a reloaded page leads back to the sign-in too', async () => {
  await openScreen('LegacyPhoneLogin', LegacyPhoneLoginScreen);
  await goBack();
  expect(openRoutes()).toEqual(['Login']);
});
