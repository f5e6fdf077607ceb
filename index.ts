import './src/shell/splash/fetchSplash';
import { registerRootComponent } from 'expo';
import { AppRegistry, Platform } from 'react-native';
import { embeddedGitCommit } from './src/platform/appInfo';
import { fetchSharedScriptWithOthers } from './src/platform/sharedScript';
import { hideSplashScreen } from './src/platform/splashScreen';
import {
  installClientErrorReporting,
  reportClientError,
} from './src/services/diagnostics/clientErrorReporting';
import { assertReleaseConfig } from './src/utils/buildSettings';

installClientErrorReporting();
fetchSharedScriptWithOthers();

/**
 * When a module throws while it loads, a page offers to reload. The phone reports the error and ends the app, and may
 * then go back to an older script: it would not if anything had been drawn.
 */
function loadApp() {
  try {
    return (require('./src/shell/App') as typeof import('./src/shell/App')).App;
  } catch (error) {
    hideSplashScreen();
    if (Platform.OS !== 'web') {
      // An app without a root ends at once, before the report is stored.
      AppRegistry.registerRunnable('main', () => undefined);
      throw error;
    }
    void reportClientError('global-js', error);
    return (require('./src/frame/ReloadScreen') as typeof import('./src/frame/ReloadScreen')).ReloadScreen;
  }
}

const App = loadApp();
assertReleaseConfig();
console.info('[Pedravox] embedded git commit', embeddedGitCommit);
(
  require('./src/shell/web/webDocument') as typeof import('./src/shell/web/webDocument')
).applyWebDocumentPolicy();
registerRootComponent(App);
