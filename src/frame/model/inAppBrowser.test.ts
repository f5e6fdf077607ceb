import {
  buildAndroidBrowserIntentUrl,
  buildIosSafariUrl,
  detectInAppBrowserWebPlatform,
  dismissInAppBrowserPrompt,
  isInAppBrowser,
  isInAppBrowserPromptDismissed,
  openIosSafariAndWatchFocus,
} from './inAppBrowser';

const ANDROID =
  'Mozilla/5.0 (Linux; Android 14; SM-A155M) AppleWebKit/537.36 Chrome/126.0 Mobile Safari/537.36';
const PAGE = {
  host: 'jogo.exemplo',
  pathname: '/convite',
  search: '?c=1',
  href: 'https://jogo.exemplo/convite?c=1#topo',
};

test.each([
  ['an ordinary browser', ANDROID, false],
  ['a word that only begins like a token', `${ANDROID} Online`, false],
  ['a social app', `${ANDROID} instagram 331.0`, true],
  ['a messenger', `${ANDROID} Line/14.9`, true],
])('knows %s', (_, userAgent, expected) => {
  expect(isInAppBrowser(userAgent)).toBe(expected);
});

test.each([
  ['iPad; Android', 'ios'],
  [ANDROID, 'android'],
  ['X11; Linux x86_64', 'unknown'],
])('%s runs on %s', (userAgent, platform) => {
  expect(detectInAppBrowserWebPlatform(userAgent)).toBe(platform);
});

test('the page goes over with its query, and with its fragment only where the system falls back', () => {
  expect(buildIosSafariUrl(PAGE)).toBe('x-safari-https://jogo.exemplo/convite?c=1');
  expect(buildAndroidBrowserIntentUrl(PAGE)).toBe(
    'intent://jogo.exemplo/convite?c=1#Intent;scheme=https;' +
      'S.browser_fallback_url=https%3A%2F%2Fjogo.exemplo%2Fconvite%3Fc%3D1%23topo;end',
  );
});

describe('in a page', () => {
  const original = { window: globalThis.window, document: globalThis.document };
  let page: EventTarget & {
    location: { href: string };
    sessionStorage: Pick<Storage, 'getItem' | 'setItem'>;
  };
  let shown: EventTarget & { visibilityState: string };

  beforeEach(() => {
    jest.useFakeTimers();
    const kept = new Map<string, string>();
    const sessionStorage = {
      getItem: (key: string) => kept.get(key) ?? null,
      setItem: (key: string, value: string) => void kept.set(key, value),
    };
    page = Object.assign(new EventTarget(), { location: { href: PAGE.href }, sessionStorage });
    shown = Object.assign(new EventTarget(), { visibilityState: 'visible' });
    Object.assign(globalThis, { window: page, document: shown });
  });

  afterEach(() => {
    jest.useRealTimers();
    Object.assign(globalThis, original);
  });

  test('another browser has opened when the page is left', async () => {
    const handOver = openIosSafariAndWatchFocus('x-safari-https://jogo.exemplo/');
    expect(page.location.href).toBe('x-safari-https://jogo.exemplo/');
    shown.visibilityState = 'hidden';
    shown.dispatchEvent(new Event('visibilitychange'));
    jest.runAllTimers();
    await expect(handOver).resolves.toBe(true);
  });

  test('nothing has opened when the page stays in front', async () => {
    const handOver = openIosSafariAndWatchFocus('x-safari-https://jogo.exemplo/');
    shown.dispatchEvent(new Event('visibilitychange'));
    jest.advanceTimersByTime(1500);
    page.dispatchEvent(new Event('blur'));
    await expect(handOver).resolves.toBe(false);
  });

  test('the prompt stays away once it was dismissed, and comes back where nothing can be kept', () => {
    expect(isInAppBrowserPromptDismissed()).toBe(false);
    dismissInAppBrowserPrompt();
    expect(isInAppBrowserPromptDismissed()).toBe(true);
    Object.defineProperty(page, 'sessionStorage', {
      get: () => {
        throw new Error('blocked');
      },
    });
    dismissInAppBrowserPrompt();
    expect(isInAppBrowserPromptDismissed()).toBe(false);
  });
});
