import { MusicSettingsSection } from '../../frame/MusicSettingsSection';
import { SETTINGS_ROW, SettingsDialog } from '../../frame/SettingsDialog';

interface TournamentSettingsModalProps {
  visible: boolean;
  onClose: () => void;
}

/** Sound and music, for the screens of a tournament. */
export const TournamentSettingsModal = ({ visible, onClose }: TournamentSettingsModalProps) => (
  <SettingsDialog visible={visible} onClose={onClose}>
    <MusicSettingsSection {...SETTINGS_ROW} />
  </SettingsDialog>
);
