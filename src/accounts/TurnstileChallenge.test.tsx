import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { CaptchaViewProps } from '../platform/captchaView';
import { TurnstileChallenge } from './TurnstileChallenge';
import { SCRIPT_LOST } from './captcha/turnstilePage';

let mockPage: CaptchaViewProps;
const mockLoaded = jest.fn();
const mockPlatform = { hasCaptchaView: true };
jest.mock('../platform/captchaView', () => ({
  get hasCaptchaView() {
    return mockPlatform.hasCaptchaView;
  },
  CaptchaView: (props: CaptchaViewProps) => {
    mockPage = props;
    jest.requireActual('react').useEffect(mockLoaded, []);
    return null;
  },
}));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const NOT_LOADED = /^Não foi possível carregar a verificação/;
const onTokenChange = jest.fn();
const say = (text: string) => act(() => mockPage.onMessage(text));

beforeEach(() => {
  mockPlatform.hasCaptchaView = true;
});

test('hands on each token, and that it is worth nothing any more', () => {
  render(<TurnstileChallenge siteKey="key" onTokenChange={onTokenChange} />);
  say(' token ');
  say('  ');
  expect(onTokenChange.mock.calls).toEqual([[null], ['token'], [null]]);
});

test.each([
  ['resetKey', { resetKey: 1 }],
  ['siteKey', { siteKey: 'other' }],
])('a new %s drops the token and loads the page again', (_, changed) => {
  const { rerender } = render(<TurnstileChallenge siteKey="key" onTokenChange={onTokenChange} />);
  say('token');
  rerender(<TurnstileChallenge siteKey="key" onTokenChange={onTokenChange} />);
  expect(mockLoaded).toHaveBeenCalledTimes(1);
  rerender(<TurnstileChallenge siteKey="key" onTokenChange={onTokenChange} {...changed} />);
  expect(mockLoaded).toHaveBeenCalledTimes(2);
  expect(onTokenChange).toHaveBeenLastCalledWith(null);
});

test.each([
  ['the page', () => mockPage.onLoadFailed()],
  ["the service's script", () => mockPage.onMessage(SCRIPT_LOST)],
])('when %s did not load, the player is told and can try again', (_, fail) => {
  render(<TurnstileChallenge siteKey="key" onTokenChange={onTokenChange} />);
  say('token');
  act(fail);
  expect(onTokenChange).toHaveBeenLastCalledWith(null);
  expect(screen.getByText(NOT_LOADED)).toBeTruthy();
  fireEvent.press(screen.getByRole('link', { name: 'Reenviar' }));
  expect(screen.queryByText(NOT_LOADED)).toBeNull();
  expect(mockLoaded).toHaveBeenCalledTimes(2);
});

test('shows nothing without a key, and says so where no page can be shown', () => {
  mockPlatform.hasCaptchaView = false;
  const { rerender } = render(<TurnstileChallenge siteKey="" onTokenChange={onTokenChange} />);
  expect(screen.toJSON()).toBeNull();
  rerender(<TurnstileChallenge siteKey="key" onTokenChange={onTokenChange} />);
  expect(screen.getByText(/^Verificação anti-bot indisponível neste dispositivo/)).toBeTruthy();
});
