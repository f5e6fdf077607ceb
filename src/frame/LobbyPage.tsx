import { useRoute, type RouteProp } from '@react-navigation/native';
import { useState, type ReactNode, type Ref } from 'react';
import {
  KeyboardAvoidingView,
  RefreshControl,
  ScrollView,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { userInSelfExclusionRestrictedMode } from '../navigation/accountRestrictions';
import { openRoute } from '../navigation/navigationRef';
import { ACTIVE_GAME_RESUME_BANNER_ROUTES } from '../navigation/noResumeRoutes';
import type { NavContext, RouteName } from '../navigation/routes';
import { useGoBack } from '../navigation/useGoBack';
import { useAuthStore } from '../store/auth.store';
import { useCloseOnLeave } from '../theme/dialogs/useCloseOnLeave';
import { desktopColumn, screenColumnStyle } from '../theme/layout';
import { NightGround } from '../theme/NightGround';
import { ScreenBackground } from '../theme/ScreenBackground';
import { UnseenTitle } from '../theme/UnseenNews';
import { ActiveGameResumeBanner } from './ActiveGameResumeBanner';
import { LobbyTopBar, type LobbyTopBarProps } from './LobbyTopBar';
import { LogoutDialog } from './LogoutDialog';
import { SettingsModal } from './SettingsModal';
import { useBottomNavContentInset } from './useBottomNavContentInset';
import { useLogout } from './useLogout';
import { useSyncBottomNavRouteContext } from './useSyncBottomNavRouteContext';

interface LobbyFrameProps extends Pick<LobbyTopBarProps, 'tone'> {
  /** Where the page itself does not begin with one. */
  title?: string;
  /** Where the way back leads when no screen lies below. */
  back?: RouteName;
  /** Else the way back leads to the screen below. */
  onExit?: () => void;
  children: ReactNode;
}

/** What stands around a page behind the lobby: its ground, and the top bar with all that it leads to. */
export function LobbyFrame({ title, back, onExit, tone, children }: LobbyFrameProps) {
  const route = useRoute<RouteProp<Record<RouteName, NavContext | undefined>>>();
  useSyncBottomNavRouteContext(route);
  const goBack = useGoBack(back);
  const user = useAuthStore((state) => state.user);
  const [showsSettings, setShowsSettings] = useState(false);
  const closeSettings = () => setShowsSettings(false);
  const logout = useLogout();
  useCloseOnLeave(() => {
    closeSettings();
    logout.cancel();
  });
  // For an excluded player it is the first screen: the way back would end there again.
  const isFirst = route.name === 'Wallet' && userInSelfExclusionRestrictedMode(user);
  const page = (
    <>
      <LobbyTopBar
        user={user}
        tone={tone}
        exitVariant="back"
        onExit={isFirst ? undefined : (onExit ?? goBack)}
        onSignOut={logout.ask}
        // The balance is no button on the wallet's own screen.
        onWallet={route.name === 'Wallet' ? undefined : () => openRoute('Wallet')}
        showsCoins={route.name !== 'ShopCollection'}
        onProfile={() => openRoute('Profile')}
        onSettings={() => setShowsSettings(true)}
      />
      {title && <UnseenTitle title={title} />}
      <SettingsModal visible={showsSettings} onClose={closeSettings} />
      <LogoutDialog
        logout={logout}
        title="Sair da conta?"
        text="Seu saldo fica guardado. Para sacar, é só entrar de novo."
      />
      {ACTIVE_GAME_RESUME_BANNER_ROUTES.includes(route.name) && (
        <ActiveGameResumeBanner routeName={route.name} />
      )}
      <KeyboardAvoidingView style={screenColumnStyle} behavior="padding">
        {children}
      </KeyboardAvoidingView>
    </>
  );
  return tone === 'vip' ? (
    <ScreenBackground variant="vip">{page}</ScreenBackground>
  ) : (
    <NightGround>{page}</NightGround>
  );
}

interface LobbyPageList {
  /** Of the column. */
  style: StyleProp<ViewStyle>;
  /** Below the last part. */
  endInset?: number;
  /** What the player pulls down to ask anew. */
  refresh?: { isRefreshing: boolean; refresh: () => Promise<void> };
}

/** Makes a `FlatList`, or a `ScrollView` among other parts, the column of a `LobbyFrame`. */
export const useLobbyPageList = ({ style, endInset = 24, refresh }: LobbyPageList) => ({
  style: screenColumnStyle,
  contentContainerStyle: [desktopColumn, style, { paddingBottom: useBottomNavContentInset(endInset) }],
  keyboardShouldPersistTaps: 'handled' as const,
  refreshControl: refresh && (
    <RefreshControl refreshing={refresh.isRefreshing} onRefresh={() => void refresh.refresh()} />
  ),
});

interface LobbyPageProps extends LobbyFrameProps, LobbyPageList {
  ref?: Ref<ScrollView>;
}

/** A page behind the lobby: its top bar, and a column that scrolls above the keyboard and ends above the bottom bar. */
export const LobbyPage = ({ ref, style, endInset, refresh, children, ...frame }: LobbyPageProps) => {
  const list = useLobbyPageList({ style, endInset, refresh });
  return (
    <LobbyFrame {...frame}>
      <ScrollView ref={ref} {...list}>
        {children}
      </ScrollView>
    </LobbyFrame>
  );
};
