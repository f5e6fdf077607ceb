import { TurboModuleRegistry } from 'react-native';

export interface CaptchaViewProps {
  /** The page, whole. It speaks through `window.ReactNativeWebView.postMessage`. */
  html: string;
  /** Where a browser finds it, which lets no script run in a page made up on the spot. */
  address: string;
  /** Where the page may lead beside itself. */
  mayOpen: (url: string) => boolean;
  onMessage: (text: string) => void;
  onLoadFailed: () => void;
}

/** Captcha services refuse a page without a secure host. */
const BASE_ADDRESS = 'https://localhost';

const isOwnPage = (url: string): boolean =>
  url.startsWith('about:') || url === BASE_ADDRESS || url.startsWith(`${BASE_ADDRESS}/`);

/** The scripts can be newer than the installed app around them. */
export const hasCaptchaView = TurboModuleRegistry.get('RNCWebViewModule') !== null;

/** Fills its parent with a page that exists in memory only. A new `key` loads it anew. */
export function CaptchaView({ html, mayOpen, onMessage, onLoadFailed }: CaptchaViewProps) {
  const { WebView } = require('react-native-webview') as typeof import('react-native-webview');
  return (
    <WebView
      source={{ html, baseUrl: BASE_ADDRESS }}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => isOwnPage(url) || mayOpen(url)}
      onMessage={({ nativeEvent }) => {
        // Frames inside the page have the same channel.
        if (isOwnPage(nativeEvent.url)) onMessage(nativeEvent.data);
      }}
      onError={(event) => {
        // Else the view covers itself with a page about the error, in English.
        event.preventDefault();
        onLoadFailed();
      }}
      onHttpError={onLoadFailed}
      javaScriptEnabled
      domStorageEnabled
      sharedCookiesEnabled
      thirdPartyCookiesEnabled
      scrollEnabled={false}
      overScrollMode="never"
      textZoom={100}
      style={{ backgroundColor: 'transparent' }}
    />
  );
}
