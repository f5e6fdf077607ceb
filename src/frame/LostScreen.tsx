import { useEffect } from 'react';
import { isDeviceOffline, subscribeNetworkRestored } from '../platform/networkState';
import { ReloadScreen } from './ReloadScreen';
import { TroubleScreen } from './TroubleScreen';

interface LostScreenProps {
  vainTries: number;
  isTrying: boolean;
  onTryAgain: () => void;
}

/** Stands where the script of a screen did not come. */
export function LostScreen({ vainTries, isTrying, onTryAgain }: LostScreenProps) {
  useEffect(() => subscribeNetworkRestored(onTryAgain));

  // A page from before an update of the app asks for scripts that are gone: only a new one helps.
  if (vainTries > 1 && !isTrying && !isDeviceOffline()) return <ReloadScreen />;
  return (
    <TroubleScreen
      title="Esta tela não carregou"
      message="Verifique sua conexão e tente novamente."
      action={isTrying ? 'Carregando…' : 'Tentar novamente'}
      isBusy={isTrying}
      onPress={onTryAgain}
    />
  );
}
