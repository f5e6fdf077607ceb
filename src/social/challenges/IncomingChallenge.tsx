import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { Icon, IconChevronDown } from '../../theme/icons';
import { GrowingTexts, Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { useChallengeAnswer } from './useChallengeAnswer';
import { challengeModeLabel, formatChallengeCountdown, type ChatChallenge } from './chatChallenges';
import { ChallengeHurdle } from './ChallengeHurdle';
import { ChallengeStakeTile } from './ChallengeStakeTile';
import { FreePlace } from './FreePlace';

/** Apart from the dialog, which is not drawn anew with every second. */
function TimeLeft({ mode, deadline }: ChatChallenge) {
  const countdown = formatChallengeCountdown(useSecondsUntil(deadline));
  return <Text style={styles.time}>{`${challengeModeLabel(mode)} · expira em ${countdown}`}</Text>;
}

interface IncomingChallengeProps {
  challenge: ChatChallenge;
  visible: boolean;
}

/** Asks for an answer: there is no way past it. */
export function IncomingChallenge({ challenge, visible }: IncomingChallengeProps) {
  const { from, betAmount } = challenge;
  const answer = useChallengeAnswer(challenge);
  const { isBusy: busy, error, mustLeaveQueue } = answer;
  const [showsMore, setShowsMore] = useState(false);
  const isLow = useIsLowWindow();
  const tapGuard = useTapGuard([showsMore, mustLeaveQueue, answer.isDeclined].join());
  const acceptTitle = mustLeaveQueue ? 'Sair da fila e aceitar' : 'Aceitar';

  return (
    <BlurModal visible={visible}>
      <DialogCard
        style={[isLow && styles.lyingCard, tapGuard]}
        // On a phone that lies, what is at stake needs the room.
        head={!isLow && <FreePlace challenger={from} />}
        isCentred
        title={`${from.name} te desafiou`}
        above={
          (error !== '' || mustLeaveQueue) && (
            <ChallengeHurdle error={error} leaveFor={mustLeaveQueue ? 'aceitar' : null} />
          )
        }
        main={
          answer.isDeclined
            ? undefined
            : {
                title: busy ? (mustLeaveQueue ? 'Aceitando…' : 'Aguarde…') : acceptTitle,
                busy,
                onPress: answer.accept,
              }
        }
        second={{ title: 'Recusar', busy, onPress: answer.decline }}
        links={
          showsMore
            ? [
                { title: `Recusar e bloquear ${from.name}`, busy, onPress: answer.declineAndBlock },
                {
                  title: 'Não receber mais desafios',
                  isHarmless: true,
                  busy,
                  onPress: answer.stopReceiving,
                },
              ]
            : [
                {
                  title: 'Mais opções',
                  isHarmless: true,
                  after: <Icon icon={IconChevronDown} size={16} strokeWidth={2.4} color={ivory.link} />,
                  busy,
                  onPress: () => setShowsMore(true),
                },
              ]
        }
      >
        <View style={[styles.content, isLow && styles.lying]}>
          {!isLow && <TimeLeft {...challenge} />}
          <View style={isLow && styles.lyingStake}>
            <ChallengeStakeTile {...challenge} />
          </View>
          {/* Beside the stakes there is room for small print alone. */}
          <GrowingTexts value={!isLow}>
            <View style={isLow && styles.lyingTexts}>
              {isLow && <TimeLeft {...challenge} />}
              <Text style={[styles.note, isLow && styles.lyingNote]}>
                {betAmount > 0
                  ? 'Ao aceitar, os dois ainda confirmam a partida. A entrada só é cobrada quando a partida começar.'
                  : 'Ao aceitar, os dois ainda confirmam a partida antes de começar.'}
              </Text>
            </View>
          </GrowingTexts>
        </View>
      </DialogCard>
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  // As near to the title as the text of any dialog.
  content: { marginTop: -13 },
  time: {
    marginBottom: 16,
    color: dark.textSecond,
    ...typeset.row,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
  note: { marginTop: 12, color: dark.textSecond, ...typeset.hint, textAlign: 'center' },
  lyingCard: { maxWidth: 520 },
  lying: { flexDirection: 'row', alignItems: 'center', gap: 16, marginTop: -6 },
  lyingStake: { width: 264 },
  lyingTexts: { flex: 1 },
  lyingNote: { marginTop: -10 },
});
