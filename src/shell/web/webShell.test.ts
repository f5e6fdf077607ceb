import { applyWebViewportHeight } from './webShell';

function openPage(innerHeight: number) {
  const style = new Map<string, string>();
  const documentElement = { style: { setProperty: (name: string, value: string) => style.set(name, value) } };
  const page = Object.assign(new EventTarget(), { innerHeight });
  return { page, style, args: [page, { documentElement }] as unknown as [Window, Document] };
}

test('the height follows the window until it is ended', () => {
  const { page, style, args } = openPage(640.4);
  const end = applyWebViewportHeight(...args, false);
  expect(style.get('--pv-viewport-height')).toBe('640px');
  page.innerHeight = 360;
  page.dispatchEvent(new Event('orientationchange'));
  expect(style.get('--pv-viewport-height')).toBe('360px');
  end();
  page.innerHeight = 640;
  page.dispatchEvent(new Event('resize'));
  expect(style.get('--pv-viewport-height')).toBe('360px');
});

test('a browser that knows dynamic units is left alone', () => {
  const { style, args } = openPage(640);
  applyWebViewportHeight(...args, true);
  expect(style.size).toBe(0);
});
