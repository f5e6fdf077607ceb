import { Pressable, StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { sfx } from '../../theme/sound/sfx';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { isChallengeAccepted, type FriendChallenge } from '../friendChallenge';
import { ChallengeSurface } from '../parts/LobbySurfaces';
import { ChallengeCountdown } from './ChallengeCountdown';
import { copyChallengeLink } from './shareChallenge';

interface ChallengeWaitingCompactCardProps {
  challenge: FriendChallenge;
  busy: boolean;
  onOpen: () => void;
  onCancel: () => void;
}

export function ChallengeWaitingCompactCard({
  challenge,
  busy,
  onOpen,
  onCancel,
}: ChallengeWaitingCompactCardProps) {
  const { inviteUrl } = challenge;
  const isAccepted = isChallengeAccepted(challenge);
  const open = () => {
    sfx.buttonClick();
    onOpen();
  };
  return (
    <ChallengeSurface style={styles.card}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Convite de desafio ativo"
        style={styles.texts}
        onPress={open}
      >
        <Text style={styles.title}>{isAccepted ? 'Seu amigo aceitou!' : 'Aguardando seu amigo...'}</Text>
        <Text numberOfLines={2} style={styles.line}>
          {isAccepted ? (
            'Amigo aceitou · Confirme a partida no card de aceite'
          ) : (
            <>
              Convite ativo · Expira em <ChallengeCountdown {...challenge} />
            </>
          )}
        </Text>
      </Pressable>
      <View style={styles.actions}>
        {inviteUrl && (
          <Button
            title="Copiar link"
            variant="quiet"
            size="sm"
            style={styles.action}
            onPress={() => void copyChallengeLink(inviteUrl)}
          />
        )}
        <Button
          title="Cancelar"
          variant="quiet"
          size="sm"
          style={styles.action}
          loading={busy}
          onPress={onCancel}
        />
      </View>
    </ChallengeSurface>
  );
}

const styles = StyleSheet.create({
  card: { minHeight: 76, borderColor: 'rgba(34,197,94,0.55)' },
  texts: { paddingHorizontal: 12, paddingVertical: 10 },
  title: { color: colors.textPrimary, ...typeset.row, fontWeight: '700' },
  line: { color: dark.textSecond, ...typeset.small },
  actions: { flexDirection: 'row', gap: 8, paddingHorizontal: 10, paddingBottom: 10 },
  action: { flex: 1, minHeight: 40, paddingHorizontal: 8 },
});
