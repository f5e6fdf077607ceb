import { render } from '@testing-library/react-native';
import { CaptchaView } from './captchaView.web';

const APP = 'https://app.example';
const frame = { contentWindow: {} };

test.each([
  ['the page', { source: frame.contentWindow, origin: APP }, 1],
  ['another site inside the frame', { source: frame.contentWindow, origin: 'https://elsewhere.example' }, 0],
  ['another window', { source: {}, origin: APP }, 0],
])('a message from %s', (_, sender, count) => {
  const listeners = new Map<string, (event: object) => void>();
  Object.assign(window, {
    location: { origin: APP },
    addEventListener: (type: string, listener: (event: object) => void) => listeners.set(type, listener),
    removeEventListener: (type: string) => listeners.delete(type),
  });
  const onMessage = jest.fn();
  const view = (
    <CaptchaView html="" address="" mayOpen={jest.fn()} onMessage={onMessage} onLoadFailed={jest.fn()} />
  );
  const { unmount } = render(view, { createNodeMock: () => frame });
  listeners.get('message')?.({ ...sender, data: 'token' });
  expect(onMessage).toHaveBeenCalledTimes(count);
  unmount();
  expect(listeners.size).toBe(0);
});
