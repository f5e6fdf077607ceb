import { Image, StyleSheet } from 'react-native';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogCard } from '../theme/dialogs/DialogCard';
import { FeltBand } from '../theme/FeltBand';
import { IconAlert } from '../theme/icons';
import { Notice } from '../theme/Notice';
import { Text } from '../theme/Text';
import { typeset } from '../theme/typeset';
import { useIsLowWindow } from '../theme/useIsLowWindow';

interface PushNotificationReminderModalProps {
  visible: boolean;
  isBusy: boolean;
  /** Why it has not worked, in words. */
  feedback: string | null;
  onActivate: () => void;
  onDismiss: () => void;
}

const Picture = () => (
  <FeltBand style={styles.band}>
    <Image source={require('../../assets/club/aviso.png')} style={styles.picture} accessible={false} />
  </FeltBand>
);

/** In lower windows a notice needs the picture's room. */
const ROOM_FOR_ALL = 700;

/** Asks the player to be reachable. */
export function PushNotificationReminderModal({
  visible,
  isBusy,
  feedback,
  onActivate,
  onDismiss,
}: PushNotificationReminderModalProps) {
  const isLow = useIsLowWindow();
  // There it would leave no room for the words.
  const hasPicture = !useIsLowWindow(feedback ? ROOM_FOR_ALL : undefined);
  const notice = feedback && (
    <Notice danger icon={IconAlert}>
      <Text accessibilityRole="alert" style={styles.feedback}>
        {feedback}
      </Text>
    </Notice>
  );
  return (
    <BlurModal visible={visible} onRequestClose={onDismiss}>
      <DialogCard
        head={hasPicture && <Picture />}
        isCentred={false}
        title="Não perca sua partida"
        text={
          isLow && notice
            ? undefined
            : 'Ative as notificações para saber quando encontrarmos um oponente, quando um torneio estiver começando e quando houver novidades importantes.'
        }
        above={!isLow && notice}
        main={{ title: 'Ativar notificações', loading: isBusy, onPress: onActivate }}
        second={{ title: 'Agora não', onPress: onDismiss }}
      >
        {isLow && notice}
      </DialogCard>
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  band: { height: 126, alignItems: 'flex-end' },
  picture: { width: 300, height: 118 },
  feedback: { color: '#FBE3E0', ...typeset.note },
});
