import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { recordTableEvent } from '../../services/diagnostics/tableTelemetry';
import { Button } from '../../theme/Button';
import { Text } from '../../theme/Text';
import { colors, dark, fonts, spacing } from '../../theme/tokens';

interface Props {
  gameId: string;
  /** Builds the table anew. */
  onRetry: () => void;
  children?: ReactNode;
}

export class TableErrorBoundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(): void {
    void recordTableEvent('table_render_error', { gameId: this.props.gameId });
  }

  private readonly retry = () => {
    const { gameId, onRetry } = this.props;
    void recordTableEvent('reload_requested', { gameId, source: 'table_remount' });
    onRetry();
    this.setState({ failed: false });
  };

  override render(): ReactNode {
    if (!this.state.failed) return this.props.children;
    return (
      <View style={styles.screen}>
        <Text style={styles.title} accessibilityRole="header">
          A mesa encontrou um erro.
        </Text>
        <Button title="Reconectar à partida" onPress={this.retry} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xl,
    padding: spacing.xl,
    backgroundColor: dark.bg,
  },
  title: {
    color: colors.textPrimary,
    fontSize: fonts.sizes.xl,
    fontWeight: '800',
    textAlign: 'center',
  },
});
