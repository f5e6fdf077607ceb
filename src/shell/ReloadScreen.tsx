import { useRef, useState } from 'react';
import { Pressable, StatusBar, StyleSheet, View } from 'react-native';
import { reloadApp } from '../platform/scriptUpdates';
import { waitAtMost } from '../services/diagnostics/waitAtMost';
import { Text } from '../theme/Text';
import { colors } from '../theme/tokens';

/** A trace that cannot be written must not keep the player from reloading. */
const TRACE_WAIT_MS = 200;

type ReloadState = 'idle' | 'reloading' | 'failed';

async function traceReload(): Promise<void> {
  const { persistReloadRequested } = await import('../services/diagnostics/tableTelemetry');
  await persistReloadRequested('app_boundary');
}

/** What is left when a screen could not be drawn. It stands on its own feet: nothing else may still work. */
export function ReloadScreen() {
  const [state, setState] = useState<ReloadState>('idle');
  const isRequested = useRef(false);

  const reload = async () => {
    if (isRequested.current) return;
    isRequested.current = true;
    setState('reloading');
    try {
      await waitAtMost(traceReload(), TRACE_WAIT_MS);
      await reloadApp();
    } catch {
      isRequested.current = false;
      setState('failed');
    }
  };

  const isReloading = state === 'reloading';
  return (
    <View style={styles.screen}>
      <StatusBar hidden />
      <Text style={styles.title} accessibilityRole="header">
        Erro na tela
      </Text>
      <Text style={styles.message}>
        {state === 'failed'
          ? 'Feche o Pedravox e abra o aplicativo novamente.'
          : 'Recarregue o Pedravox para continuar.'}
      </Text>
      <Pressable
        accessibilityRole="button"
        aria-busy={isReloading}
        disabled={isReloading}
        onPress={() => void reload()}
        style={({ pressed }) => [styles.button, (pressed || isReloading) && styles.dimmed]}
      >
        <Text style={styles.label}>{isReloading ? 'Recarregando…' : 'Recarregar'}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: '#0b0f0c',
  },
  title: { color: colors.textPrimary, fontSize: 20, lineHeight: 26, fontWeight: '800' },
  message: {
    marginTop: 8,
    marginBottom: 24,
    color: colors.textSecondary,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
  },
  button: {
    minWidth: 200,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 24,
    borderRadius: 10,
    backgroundColor: colors.primary,
  },
  dimmed: { opacity: 0.6 },
  label: { color: colors.textOnPrimary, fontSize: 15, fontWeight: '700' },
});
