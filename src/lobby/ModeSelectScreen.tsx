import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LobbyTopBar } from '../frame/LobbyTopBar';
import { SettingsModal } from '../frame/SettingsModal';
import { useBottomNavContentInset } from '../frame/useBottomNavContentInset';
import { useAuthStore } from '../store/auth.store';
import { desktopColumn, screenColumnStyle } from '../theme/layout';
import { NightGround } from '../theme/NightGround';
import { EmptyTables } from './parts/EmptyTables';
import { LogoutDialog } from './parts/LogoutDialog';
import { useLogout } from '../accounts/useLogout';

export function ModeSelectScreen() {
  const user = useAuthStore((state) => state.user);
  const [showsSettings, setShowsSettings] = useState(false);
  const logout = useLogout();
  const bottomInset = useBottomNavContentInset(20);

  return (
    <NightGround>
      <LobbyTopBar user={user} onSettings={() => setShowsSettings(true)} onExit={logout.ask} />
      <ScrollView style={screenColumnStyle} contentContainerStyle={{ paddingBottom: bottomInset }}>
        <View style={[desktopColumn, styles.column]}>
          <EmptyTables />
        </View>
      </ScrollView>
      <SettingsModal visible={showsSettings} onClose={() => setShowsSettings(false)} />
      <LogoutDialog
        visible={logout.isAsking}
        isLeaving={logout.isLeaving}
        onConfirm={() => void logout.leave()}
        onCancel={logout.cancel}
      />
    </NightGround>
  );
}

const styles = StyleSheet.create({ column: { padding: 12 } });
