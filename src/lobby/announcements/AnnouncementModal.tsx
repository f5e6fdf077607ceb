import { StyleSheet, View } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { GrowingTexts } from '../../theme/Text';
import { AnnouncementCard } from './AnnouncementCard';
import { useAnnouncements } from './useAnnouncements';

/** What the house has to say, over the lobby. It waits while `isHeld`, and the back key leaves it open. */
export function AnnouncementModal({ isHeld = false }: { isHeld?: boolean }) {
  const { announcement, close } = useAnnouncements(isHeld);
  return (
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
}

const styles = StyleSheet.create({ layer: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
