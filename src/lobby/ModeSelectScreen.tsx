import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LobbyTopBar } from '../frame/LobbyTopBar';
import { SettingsModal } from '../frame/SettingsModal';
import { useBottomNavContentInset } from '../frame/useBottomNavContentInset';
import { useAuthStore } from '../store/auth.store';
import { desktopColumn, screenColumnStyle } from '../theme/layout';
import { EmptyTables } from './parts/EmptyTables';
import { LogoutDialog } from './parts/LogoutDialog';
import { useLogout } from './useLogout';

export function ModeSelectScreen() {
  const user = useAuthStore((state) => state.user);
  const [showsSettings, setShowsSettings] = useState(false);
  const logout = useLogout();
  const bottomInset = useBottomNavContentInset(20);

  return (
    <LinearGradient
      colors={['#16241B', '#0D1513', '#0A0E10']}
      locations={[0, 0.34, 0.7]}
      start={{ x: 0.3, y: 0 }}
      end={{ x: 0.7, y: 1 }}
      style={screenColumnStyle}
    >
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
    </LinearGradient>
  );
}

const styles = StyleSheet.create({ column: { padding: 12 } });
