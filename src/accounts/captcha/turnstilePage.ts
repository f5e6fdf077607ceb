const SERVICE_ORIGIN = 'https://challenges.cloudflare.com';

/** What the page says when the service's script did not come; every other text of the page is a token or nothing. */
export const SCRIPT_LOST = 'script-lost';

const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '"': '&quot;',
  "'": '&#39;',
  '<': '&lt;',
  '>': '&gt;',
};

const escapeAttribute = (text: string): string => text.replace(/[&"'<>]/g, (sign) => ESCAPES[sign]);

export const isTurnstileAddress = (url: string): boolean => url.startsWith(`${SERVICE_ORIGIN}/`);

/** The same page for browsers, `public/captcha.html`. */
export const turnstilePageAddress = (siteKey: string): string =>
  `/captcha.html#${encodeURIComponent(siteKey)}`;

/** The functions come first: a script out of the browser's cache may call them at once. */
export const turnstilePageHtml = (siteKey: string): string => `<!doctype html>
<html>
  <head>
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <style>
      body {
        display: flex;
        justify-content: center;
        align-items: center;
        min-height: 100vh;
        margin: 0;
        background: transparent;
      }
    </style>
    <script>
      function post(text) {
        if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text || '');
      }
      function onOk(token) {
        post(token);
      }
      function onExpire() {
        post('');
      }
    </script>
    <script src="${SERVICE_ORIGIN}/turnstile/v0/api.js" async defer onerror="post('${SCRIPT_LOST}')"></script>
  </head>
  <body>
    <div
      class="cf-turnstile"
      data-sitekey="${escapeAttribute(siteKey)}"
      data-theme="dark"
      data-callback="onOk"
      data-expired-callback="onExpire"
      data-error-callback="onExpire"
    ></div>
  </body>
</html>`;
