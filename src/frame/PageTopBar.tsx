import { useState } from 'react';
import { openRoute } from '../navigation/navigationRef';
import { useAuthStore } from '../store/auth.store';
import { useCloseOnLeave } from '../theme/dialogs/useCloseOnLeave';
import { UnseenTitle } from '../theme/UnseenNews';
import { LobbyTopBar, type LobbyTopBarProps } from './LobbyTopBar';
import { SettingsModal } from './SettingsModal';

interface PageTopBarProps extends Pick<LobbyTopBarProps, 'tone'> {
  onExit: () => void;
  /** Where the page itself does not begin with one. */
  title?: string;
  /** The balance is no button on the wallet's own screen. */
  isWallet?: boolean;
}

/** The top bar of a screen behind the lobby, with all that it leads to. */
export function PageTopBar({ onExit, title, isWallet = false, tone }: PageTopBarProps) {
  const user = useAuthStore((state) => state.user);
  const [showsSettings, setShowsSettings] = useState(false);
  const closeSettings = () => setShowsSettings(false);
  useCloseOnLeave(closeSettings);
  return (
    <>
      <LobbyTopBar
        user={user}
        tone={tone}
        exitVariant="back"
        onExit={onExit}
        onWallet={isWallet ? undefined : () => openRoute('Wallet')}
        onProfile={() => openRoute('Profile')}
        onSettings={() => setShowsSettings(true)}
      />
      {title && <UnseenTitle title={title} />}
      <SettingsModal visible={showsSettings} onClose={closeSettings} />
    </>
  );
}
