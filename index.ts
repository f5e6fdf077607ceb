import { registerRootComponent } from 'expo';
import { embeddedGitCommit } from './src/platform/appInfo';
import { fetchSharedScriptWithOthers } from './src/platform/sharedScript';
import { hideSplashScreen } from './src/platform/splashScreen';
import { installClientErrorReporting, reportClientError } from './src/services/diagnostics/clientErrorReporting';
import { assertReleaseConfig } from './src/utils/buildSettings';

installClientErrorReporting();
fetchSharedScriptWithOthers();

/** A module that throws while it loads is reported like any other error, and the player can reload. */
function loadApp() {
  try {
    return (require('./src/shell/App') as typeof import('./src/shell/App')).App;
  } catch (error) {
    void reportClientError('global-js', error);
    hideSplashScreen();
    return (require('./src/shell/ReloadScreen') as typeof import('./src/shell/ReloadScreen')).ReloadScreen;
  }
}

const App = loadApp();
assertReleaseConfig();
console.info('[Pedravox] embedded git commit', embeddedGitCommit);
(require('./src/shell/web/webDocument') as typeof import('./src/shell/web/webDocument')).applyWebDocumentPolicy();
registerRootComponent(App);
