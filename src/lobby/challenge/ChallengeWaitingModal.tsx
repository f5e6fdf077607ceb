import { StyleSheet } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { isChallengeAccepted, type FriendChallenge } from '../friendChallenge';
import { ChallengeCountdown } from './ChallengeCountdown';
import { InviteLink } from './InviteLink';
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
  const inviteUrl = challenge?.inviteUrl;
  return (
    <BlurModal visible={visible && challenge !== null} onRequestClose={onCloseUi}>
      {challenge && (
        <DialogCard
          {...(isChallengeAccepted(challenge) ? ACCEPTED : WAITING)}
          main={
            inviteUrl
              ? { title: 'Compartilhar no WhatsApp', onPress: () => void shareChallengeWhatsApp(inviteUrl) }
              : undefined
          }
          second={{
            title: 'Continuar no lobby',
            accessibilityLabel: 'Continuar no lobby (convite ativo)',
            onPress: onCloseUi,
          }}
          links={[{ title: 'Cancelar convite', busy, onPress: onCancel }]}
        >
          {inviteUrl && <InviteLink url={inviteUrl} />}
          <Text style={[styles.expiry, inviteUrl ? styles.belowLink : null]}>
            Expira em <ChallengeCountdown {...challenge} />
          </Text>
        </DialogCard>
      )}
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  expiry: { color: dark.textMid, ...typeset.row },
  belowLink: { marginTop: 13 },
});
