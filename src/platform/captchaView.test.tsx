import { render } from '@testing-library/react-native';
import type { WebViewProps } from 'react-native-webview';
import { CaptchaView } from './captchaView';

let mockView: WebViewProps;
jest.mock('react-native-webview', () => ({
  WebView: (props: WebViewProps) => {
    mockView = props;
    return null;
  },
}));

const onMessage = jest.fn();

beforeEach(() => {
  const mayOpen = (url: string) => url === 'https://service.example/';
  const page = { html: '<p>', address: '', mayOpen, onMessage, onLoadFailed: jest.fn() };
  render(<CaptchaView {...page} />);
});

type LoadRequest = Parameters<NonNullable<WebViewProps['onShouldStartLoadWithRequest']>>[0];
type PageMessage = Parameters<NonNullable<WebViewProps['onMessage']>>[0];

test.each([
  ['about:blank', true],
  ['https://localhost/', true],
  ['https://service.example/', true],
  ['https://localhost.elsewhere.example/', false],
  ['https://elsewhere.example/', false],
  ['intent://elsewhere', false],
])('the page may lead to %s: %s', (url, may) => {
  expect(mockView.onShouldStartLoadWithRequest?.({ url } as LoadRequest)).toBe(may);
});

test.each([
  ['about:blank', 1],
  ['https://localhost', 1],
  ['https://service.example', 0],
  ['null', 0],
])('of the messages from %s %i count', (url, count) => {
  mockView.onMessage?.({ nativeEvent: { url, data: 'token' } } as PageMessage);
  expect(onMessage).toHaveBeenCalledTimes(count);
});
