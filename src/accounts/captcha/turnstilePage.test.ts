import { isTurnstileAddress, turnstilePageHtml } from './turnstilePage';

test('a site key stays text inside its attribute', () => {
  expect(turnstilePageHtml(`a"b'><script>&quot;`)).toContain(
    'data-sitekey="a&quot;b&#39;&gt;&lt;script&gt;&amp;quot;"',
  );
});

test.each([
  ['https://challenges.cloudflare.com/cdn-cgi/challenge', true],
  ['http://challenges.cloudflare.com/', false],
  ['https://challenges.cloudflare.com.elsewhere.example/', false],
  ['https://challenges.cloudflare.com@elsewhere.example/', false],
  ['https://elsewhere.example/?https://challenges.cloudflare.com/', false],
])('%s belongs to the service: %s', (url, belongs) => {
  expect(isTurnstileAddress(url)).toBe(belongs);
});
