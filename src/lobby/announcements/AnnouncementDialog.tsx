import { StyleSheet, View } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { GrowingTexts } from '../../theme/Text';
import { AnnouncementCard } from './AnnouncementCard';
import type { Announcement } from './readAnnouncements';

interface AnnouncementDialogProps {
  announcement: Announcement | undefined;
  close: (forever: boolean) => void;
}

/** The back key leaves it open. */
export const AnnouncementDialog = ({ announcement, close }: AnnouncementDialogProps) => (
  <BlurModal visible={announcement !== undefined}>
    <View style={styles.layer}>
      {announcement && (
        <GrowingTexts value>
          <AnnouncementCard key={announcement.id} announcement={announcement} onClose={close} />
        </GrowingTexts>
      )}
    </View>
  </BlurModal>
);

const styles = StyleSheet.create({ layer: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
