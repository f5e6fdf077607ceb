import { useRef, useState } from 'react';
import { StatusBar } from 'react-native';
import { reloadApp } from '../platform/scriptUpdates';
import { waitAtMost } from '../services/diagnostics/waitAtMost';
import { TroubleScreen } from './TroubleScreen';

/** A trace that cannot be written must not keep the player from reloading. */
const TRACE_WAIT_MS = 200;

type ReloadState = 'idle' | 'reloading' | 'failed';

async function traceReload(): Promise<void> {
  const { persistReloadRequested } = await import('../services/diagnostics/tableTelemetry');
  await persistReloadRequested('app_boundary');
}

/** What is left when a screen could not be drawn. */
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
    <>
      <StatusBar hidden />
      <TroubleScreen
        title="Erro na tela"
        message={
          state === 'failed'
            ? 'Feche o Pedravox e abra o aplicativo novamente.'
            : 'Recarregue o Pedravox para continuar.'
        }
        action={isReloading ? 'Recarregando…' : 'Recarregar'}
        isBusy={isReloading}
        onPress={() => void reload()}
      />
    </>
  );
}
