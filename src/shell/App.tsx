import { lazy, Suspense, useEffect, useState } from 'react';
import { Dimensions, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaFrameContext, SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { subscribeAppState } from '../platform/appState';
import { hideSplashScreen, keepSplashScreen } from '../platform/splashScreen';
import { hideNavigationBar } from '../platform/systemBars';
import { AppErrorBoundary } from './AppErrorBoundary';
import { AppNavigator } from './AppNavigator';
import { loadRootHosts, noteFirstText } from './lazyParts';
import { DEFAULT_STARTUP_CRASH_PROPAGATION_MS } from './startupCrash';

keepSplashScreen();

const RootHosts = lazy(loadRootHosts);

/** The system bars are hidden and every screen draws under their place, so nobody gets an inset. */
const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 };

function useWindowFrame() {
  const [frame, setFrame] = useState(readWindowFrame);
  useEffect(() => {
    const update = () => {
      hideNavigationBar();
      const next = readWindowFrame();
      setFrame((held) => (held.width === next.width && held.height === next.height ? held : next));
    };
    hideNavigationBar();
    const subscription = Dimensions.addEventListener('change', update);
    const unsubscribe = subscribeAppState((state) => {
      if (state === 'active') update();
    });
    return () => {
      subscription.remove();
      unsubscribe();
    };
  }, []);
  return frame;
}

function readWindowFrame() {
  const { width, height } = Dimensions.get('window');
  return { x: 0, y: 0, width, height };
}

function AppContent() {
  const frame = useWindowFrame();
  useEffect(() => {
    hideSplashScreen();
    noteFirstText();
  }, []);
  return (
    <SafeAreaFrameContext.Provider value={frame}>
      <SafeAreaInsetsContext.Provider value={NO_INSETS}>
        <StatusBar hidden />
        <View style={styles.root}>
          <AppNavigator />
          <Suspense fallback={null}>
            <RootHosts />
          </Suspense>
        </View>
      </SafeAreaInsetsContext.Provider>
    </SafeAreaFrameContext.Provider>
  );
}

export const App = () => (
  <AppErrorBoundary
    scope="app-boundary"
    allowStartupCrashPropagationMs={DEFAULT_STARTUP_CRASH_PROPAGATION_MS}
  >
    <AppContent />
  </AppErrorBoundary>
);

const styles = StyleSheet.create({ root: { flex: 1, backgroundColor: '#0b0f0c' } });
