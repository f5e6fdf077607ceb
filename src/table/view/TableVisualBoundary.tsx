import { Component, type ReactNode } from 'react';
import { recordTableEvent } from '../../services/diagnostics/tableTelemetry';

interface Props {
  fallback?: ReactNode;
  onFailure?: () => void;
  children?: ReactNode;
}

/** Drops one failed effect and keeps the table. Its owner gives it a new key to try again. */
export class TableVisualBoundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(): void {
    void recordTableEvent('table_callback_error', { source: 'animation' });
    this.props.onFailure?.();
  }

  override render(): ReactNode {
    return this.state.failed ? this.props.fallback : this.props.children;
  }
}
