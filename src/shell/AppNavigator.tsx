import { NavigationContainer } from '@react-navigation/native';
import { lazy, Suspense, useLayoutEffect } from 'react';
import { Platform } from 'react-native';
import { navigationRef } from '../navigation/navigationRef';
import { UnderUpdateGuide } from '../updates/UnderUpdateGuide';
import { AppErrorBoundary } from './AppErrorBoundary';
import { AppFrame } from './AppFrame';
import { AppStack } from './AppStack';
import { loadFrameHosts } from './lazyParts';
import { keepPageUnderDialogs } from './web/dialogOnFirstScreen';
import { formatAppDocumentTitle } from './web/webDocument';
import { webLinking } from './web/webLinking';

const FrameHosts = lazy(loadFrameHosts);

export function AppNavigator() {
  useLayoutEffect(() => (Platform.OS === 'web' ? keepPageUnderDialogs() : undefined), []);
  return (
    <NavigationContainer
      ref={navigationRef}
      linking={Platform.OS === 'web' ? webLinking : undefined}
      documentTitle={{ formatter: formatAppDocumentTitle }}
    >
      <AppErrorBoundary scope="navigation-boundary">
        <AppFrame>
          <UnderUpdateGuide>
            <AppStack />
          </UnderUpdateGuide>
          <Suspense fallback={null}>
            <FrameHosts />
          </Suspense>
        </AppFrame>
      </AppErrorBoundary>
    </NavigationContainer>
  );
}
