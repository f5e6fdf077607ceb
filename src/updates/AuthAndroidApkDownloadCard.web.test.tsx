import { fireEvent, render, screen } from '@testing-library/react-native';
import { openUrl } from '../platform/openUrl';
import { AuthAndroidApkDownloadCard } from './AuthAndroidApkDownloadCard.web';

jest.mock('../platform/openUrl', () => ({ openUrl: jest.fn() }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const card = () => screen.queryByRole('link', { name: 'Baixar o app para Android' });

test.each([
  ['Mozilla/5.0 (Linux; Android 14; Pixel 8) Chrome/130 Mobile', true],
  ['some android browser', true],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) Safari', false],
  ['Mozilla/5.0 (X11; Linux x86_64) Chrome/130', false],
])('the app is offered where it can be installed: %s', (userAgent, isOffered) => {
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent }, configurable: true });
  render(<AuthAndroidApkDownloadCard />);
  expect(card() !== null).toBe(isOffered);
  if (isOffered) fireEvent.press(card()!);
  expect(openUrl).toHaveBeenCalledTimes(isOffered ? 1 : 0);
});
