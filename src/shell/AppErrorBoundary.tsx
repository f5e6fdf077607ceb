import { Component, type ErrorInfo, type ReactNode } from 'react';
import { View } from 'react-native';
import { ReloadScreen } from '../frame/ReloadScreen';
import { hideSplashScreen } from '../platform/splashScreen';
import { reportClientError } from '../services/diagnostics/clientErrorReporting';
import { screenColumnStyle } from '../theme/layout';
import { invokeDefaultFatalHandler, shouldPropagateStartupCrash } from './startupCrash';

interface Props {
  scope: 'app-boundary' | 'navigation-boundary';
  allowStartupCrashPropagationMs?: number;
  children: ReactNode;
}

export class AppErrorBoundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  private endsTheApp(): boolean {
    return shouldPropagateStartupCrash(this.props.scope, this.props.allowStartupCrashPropagationMs);
  }

  override componentDidCatch(error: unknown, info: ErrorInfo): void {
    void reportClientError(this.props.scope, error, { componentStack: info.componentStack ?? undefined });
    hideSplashScreen();
    if (this.endsTheApp()) invokeDefaultFatalHandler(error);
  }

  override render(): ReactNode {
    if (!this.state.failed) return this.props.children;
    if (this.endsTheApp()) return null;
    return (
      <View role="main" style={screenColumnStyle}>
        <ReloadScreen />
      </View>
    );
  }
}
