import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { isChallengeAccepted, type FriendChallenge } from '../friendChallenge';
import { ChallengeCountdown } from './ChallengeCountdown';
import { CopyLinkButton } from './CopyLinkButton';
import { shareChallengeWhatsApp } from './shareChallenge';

interface ChallengeWaitingModalProps {
  visible: boolean;
  challenge: FriendChallenge | null;
  busy: boolean;
  onCancel: () => void;
  /** The invite stays open. */
  onCloseUi: () => void;
}

const WAITING = {
  title: 'Aguardando seu amigo...',
  text: 'Envie o link. A partida só começa quando os dois confirmarem.',
};

const ACCEPTED = {
  title: 'Seu amigo aceitou!',
  text: 'Confirme a partida no card de aceite para começar.',
};

export function ChallengeWaitingModal({
  visible,
  challenge,
  busy,
  onCancel,
  onCloseUi,
}: ChallengeWaitingModalProps) {
  if (!challenge) return null;
  const { inviteUrl } = challenge;
  return (
    <BlurModal visible={visible} animationType="fade" onRequestClose={onCloseUi}>
      <DialogCard
        {...(isChallengeAccepted(challenge) ? ACCEPTED : WAITING)}
        second={{ title: 'Continuar no lobby (convite ativo)', onPress: onCloseUi }}
      >
        {inviteUrl && (
          <View style={styles.linkBox}>
            <Text selectable numberOfLines={2} style={styles.link}>
              {inviteUrl}
            </Text>
          </View>
        )}
        <Text style={styles.expiry}>
          Expira em <ChallengeCountdown {...challenge} />
        </Text>
        {inviteUrl && (
          <>
            <CopyLinkButton url={inviteUrl} />
            <Button
              title="Compartilhar no WhatsApp"
              style={styles.share}
              onPress={() => void shareChallengeWhatsApp(inviteUrl)}
            />
          </>
        )}
        <Button title="Cancelar convite" variant="quiet" loading={busy} onPress={onCancel} />
      </DialogCard>
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  linkBox: {
    padding: 14,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  link: { color: colors.textPrimary, ...typeset.note },
  expiry: { marginVertical: 12, color: dark.textMid, ...typeset.row },
  share: { minHeight: 50, marginVertical: 13 },
});
