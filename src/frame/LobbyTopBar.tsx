import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { userInSelfExclusionRestrictedMode } from '../navigation/accountRestrictions';
import { openRoute, routeExists } from '../navigation/navigationRef';
import { useAuthStore } from '../store/auth.store';
import type { UserRecord } from '../store/userRecord';
import { BackButton } from '../theme/BackButton';
import { useCloseOnLeave } from '../theme/dialogs/useCloseOnLeave';
import { EdgePressable } from '../theme/EdgePressable';
import { IconMenu } from '../theme/icons';
import { desktopColumn } from '../theme/layout';
import { useTopInset } from '../theme/systemInsets';
import { dark } from '../theme/tokens';
import { TopBarMenu } from './parts/TopBarMenu';
import { TopBarPlayer } from './parts/TopBarPlayer';
import { CoinPill, WalletPill } from './parts/TopBarPills';
import { useClubBalance } from './parts/useClubBalance';
import { useTopBarHeight } from './parts/useTopBarHeight';

/** Up to this width the coins give way to the back button; below it they are drawn smaller. */
const NARROW_WINDOW_WIDTH = 390;

export interface LobbyTopBarProps {
  user?: UserRecord | null;
  onWallet?: () => void;
  onSettings?: () => void;
  onProfile?: () => void;
  onExit?: () => void;
  exitVariant?: 'logout' | 'back';
  /** For players who are excluded: they get to no other screen with that way out. */
  onSignOut?: () => void;
  tone?: 'default' | 'vip';
  /** The shop says itself how many there are. */
  showsCoins?: boolean;
}

export function LobbyTopBar(props: LobbyTopBarProps) {
  const { user, onWallet, onSettings, onProfile, onExit, exitVariant = 'logout', tone } = props;
  const { onSignOut, showsCoins = true } = props;
  const isExcluded = userInSelfExclusionRestrictedMode(user);
  const { width } = useWindowDimensions();
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const closeMenu = () => setIsMenuOpen(false);
  useCloseOnLeave(closeMenu);
  const accessToken = useAuthStore((state) => state.accessToken);
  // Coins and name colours come with the shop; a build without it has nothing to ask for.
  const { balance, nameGlow } = useClubBalance(routeExists('ShopCollection') ? accessToken : null);

  // A build without the profile leads nowhere.
  const openProfile = routeExists('Profile') && !isExcluded ? onProfile : undefined;
  const goBack = exitVariant === 'back' ? onExit : undefined;
  const hasRoomForCoins = !goBack || width > NARROW_WINDOW_WIDTH;

  return (
    <View
      testID="topBar"
      style={[
        styles.bar,
        { height: useTopBarHeight(), paddingTop: useTopInset() },
        tone === 'vip' && styles.vipBar,
      ]}
    >
      <View style={[desktopColumn, styles.row]}>
        {goBack && <BackButton onPress={goBack} />}
        <TopBarPlayer user={user} nameGlow={nameGlow} onPress={openProfile} />
        {/* They come later than what stands at the end, and take their room from the player's name. */}
        {balance !== null && hasRoomForCoins && showsCoins && !isExcluded && (
          <CoinPill
            balance={balance}
            narrow={width < NARROW_WINDOW_WIDTH}
            onPress={() => openRoute('ShopCollection', { navContext: 'perfil' })}
          />
        )}
        <View style={styles.end}>
          <WalletPill user={user} onPress={onWallet} />
          <EdgePressable
            accessibilityLabel="Menu"
            aria-expanded={isMenuOpen}
            hitSlop={5}
            style={styles.menu}
            clicks
            onPress={() => setIsMenuOpen(!isMenuOpen)}
          >
            <IconMenu size={19} color={dark.text} />
          </EdgePressable>
        </View>
      </View>
      <TopBarMenu
        visible={isMenuOpen}
        exitVariant={isExcluded ? 'logout' : exitVariant}
        isExcluded={isExcluded}
        onClose={closeMenu}
        onSettings={onSettings}
        onExit={isExcluded ? onSignOut : onExit}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    backgroundColor: dark.bgElev,
    borderBottomWidth: 1,
    borderBottomColor: dark.divider,
  },
  vipBar: { backgroundColor: '#080F1C', borderBottomColor: '#263C52' },
  row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
  },
  end: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  menu: {
    width: 38,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
});
