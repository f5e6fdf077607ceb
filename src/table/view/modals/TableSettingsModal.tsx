import { StyleSheet } from 'react-native';
import { SETTINGS_ROW, SettingsDialog } from '../../../frame/SettingsDialog';
import { Button } from '../../../theme/Button';
import { colors } from '../../../theme/tokens';
import { MusicSettingsSection } from '../../../updates/MusicSettingsSection';
import { handleLeaveGame } from '../../session/ends/leaveTable';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';

export function TableSettingsModal() {
  const table = useGameTable();
  const isOpen = useGameTableState(({ settingsOpen }) => settingsOpen);
  return (
    <SettingsDialog visible={isOpen} onClose={() => table.state.setState({ settingsOpen: false })}>
      <MusicSettingsSection {...SETTINGS_ROW} />
      <Button
        variant="quiet"
        title="Abandonar partida"
        style={styles.leave}
        textStyle={styles.leaveText}
        onPress={() => handleLeaveGame(table)}
      />
    </SettingsDialog>
  );
}

const styles = StyleSheet.create({
  leave: { marginTop: 8, borderColor: colors.error, backgroundColor: '#3B1212' },
  leaveText: { color: '#FCA5A5' },
});
