import { StyleSheet } from 'react-native';
import { MusicSettingsSection } from '../../../frame/MusicSettingsSection';
import { SETTINGS_ROW, SettingsDialog } from '../../../frame/SettingsDialog';
import { NotificationSettings } from '../../../notifications/NotificationSettings';
import { Button } from '../../../theme/Button';
import { colors } from '../../../theme/tokens';
import { handleLeaveGame } from '../../session/ends/leaveTable';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { AgreementProposeButton } from '../agreement/AgreementProposeButton';

export function TableSettingsModal() {
  const table = useGameTable();
  const isOpen = useGameTableState(({ settingsOpen }) => settingsOpen);
  return (
    <SettingsDialog visible={isOpen} onClose={() => table.state.setState({ settingsOpen: false })}>
      <MusicSettingsSection {...SETTINGS_ROW} />
      <NotificationSettings {...SETTINGS_ROW} />
      <AgreementProposeButton style={styles.action} />
      <Button
        variant="quiet"
        style={[styles.action, styles.leave]}
        textStyle={styles.leaveText}
        title="Abandonar partida"
        onPress={() => handleLeaveGame(table)}
      />
    </SettingsDialog>
  );
}

const styles = StyleSheet.create({
  action: { marginTop: 8 },
  leave: { borderColor: colors.error, backgroundColor: '#3B1212' },
  leaveText: { color: '#FCA5A5' },
});
