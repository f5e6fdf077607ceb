import { StyleSheet } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { Spinner } from '../../theme/Spinner';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { minutesAndSeconds } from '../../utils/clockTexts';
import { stakeLabelForShare } from '../liquidityAlerts/sharePlayAvailability';
import type { OpenTableIntent } from '../openTableIntents';
import { useOpenTable, type OpenTableActions } from './useOpenTable';

function TimeLeft({ closesAt }: { closesAt: number }) {
  const seconds = useSecondsUntil(closesAt);
  return <Text style={styles.timeLeft}>{`Mesa aberta por mais ${minutesAndSeconds(seconds)}`}</Text>;
}

function OpenTableDialog({ intent, ...actions }: OpenTableActions & { intent: OpenTableIntent }) {
  const { stage, stake, closesAt, isJoining, join } = useOpenTable(intent, actions);
  const label = stakeLabelForShare(stake);
  const second = { title: 'Fechar', onPress: actions.onClose };

  if (stage === 'closed') {
    const playNow = () => {
      actions.onPlayNow(stake);
      actions.onClose();
    };
    return (
      <DialogCard
        title="Essa mesa já fechou"
        main={{ title: `JOGAR ${label} AGORA`, onPress: playNow }}
        second={second}
      />
    );
  }
  return (
    <DialogCard
      title={`Há alguém querendo jogar ${label}`}
      main={{
        title: 'ENTRAR NA MESA',
        onPress: () => void join(),
        loading: isJoining,
        disabled: stage === 'reading',
      }}
      second={second}
    >
      {stage === 'reading' ? (
        <Spinner color={colors.primaryLight} style={styles.reading} />
      ) : (
        <TimeLeft closesAt={closesAt} />
      )}
    </DialogCard>
  );
}

/** Somebody wants to play, and the player has answered the call. */
export function OpenTableJoinModal({
  intent,
  ...actions
}: OpenTableActions & { intent: OpenTableIntent | null }) {
  return (
    <BlurModal visible={intent !== null} onRequestClose={actions.onClose}>
      {intent && <OpenTableDialog key={intent.openTableId} intent={intent} {...actions} />}
      <DialogBackdrop hasCloseButton onPress={actions.onClose} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  // As high as the line that takes its place.
  reading: { height: 22, alignSelf: 'flex-start' },
  timeLeft: { color: dark.textMid, ...typeset.text, fontVariant: ['tabular-nums'] },
});
