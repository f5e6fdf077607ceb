import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, type ReactNode } from 'react';
import { LogoutDialog } from '../frame/LogoutDialog';
import { useLogout } from '../frame/useLogout';
import { loadLoyaltyOnce } from '../club/loyalty.store';
import { LobbyTopBar } from '../frame/LobbyTopBar';
import { SettingsModal } from '../frame/SettingsModal';
import { openRoute } from '../navigation/navigationRef';
import { Coverable } from '../platform/coverable';
import { useAuthStore } from '../store/auth.store';
import { useCloseOnLeave } from '../theme/dialogs/useCloseOnLeave';
import { NightGround } from '../theme/NightGround';
import { LobbyNotices } from './parts/LobbyNotices';
import { LobbyTabs } from './parts/LobbyTabs';
import { PlayGateDialogs } from './play/PlayGateDialogs';
import { LobbySearch } from './queue/LobbySearch';
import { useSearchStore } from './queue/search.store';
import { useBackgroundQueueLeaveHint } from './queue/useBackgroundQueueLeaveHint';
import { useLobbyCardPresence } from './queue/useLobbyCardPresence';
import { useQueueRestore } from './queue/useQueueRestore';
import { useHomeEntrySection } from './rooms/useHomeEntrySection';
import { useLobbyData } from './rooms/useLobbyData';
import { useLobbyTab, type LobbyTab } from './parts/useLobbyTab';
import { useRoomsGlobalLock } from './useRoomsGlobalLock';

function LobbyHeader() {
  const user = useAuthStore((state) => state.user);
  const [showsSettings, setShowsSettings] = useState(false);
  const logout = useLogout();
  useCloseOnLeave(() => {
    setShowsSettings(false);
    logout.cancel();
  });
  return (
    <>
      <LobbyTopBar
        user={user}
        onWallet={() => openRoute('Wallet')}
        onProfile={() => openRoute('Profile')}
        onSettings={() => setShowsSettings(true)}
        onExit={logout.ask}
      />
      <SettingsModal visible={showsSettings} onClose={() => setShowsSettings(false)} />
      <LogoutDialog
        logout={logout}
        title="Sair da conta?"
        text="Você precisará entrar novamente para jogar."
      />
    </>
  );
}

/** What a search lies over. */
function Covered({ children }: { children: ReactNode }) {
  const isCovered = useSearchStore(({ search }) => search !== null);
  return <Coverable isCovered={isCovered}>{children}</Coverable>;
}

/** What the club gives back stands at the tables, and comes along with them. */
function useLoyaltyHints(): void {
  const playerId = useAuthStore(({ user }) => user?.id);
  useEffect(() => {
    if (playerId) void loadLoyaltyOnce(playerId);
  }, [playerId]);
}

/** What only happens while the lobby is on screen. Apart from the rest, which is not drawn anew on the way to a table. */
function LobbyAttendance({ tab }: { tab: LobbyTab }) {
  const isFocused = useIsFocused();
  useLobbyData(isFocused);
  useRoomsGlobalLock(isFocused);
  useQueueRestore(isFocused && tab === 'inicio');
  useLobbyCardPresence(isFocused);
  useBackgroundQueueLeaveHint(isFocused);
  useLoyaltyHints();
  return <LobbyNotices isFocused={isFocused} />;
}

/** The lobby, where a signed-in player lands. */
export function ModeSelectScreen() {
  useHomeEntrySection();
  const tab = useLobbyTab();

  return (
    <NightGround>
      <Covered>
        <LobbyHeader />
        <LobbyTabs tab={tab} />
      </Covered>
      <PlayGateDialogs />
      <LobbySearch />
      <LobbyAttendance tab={tab} />
    </NightGround>
  );
}
