import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSingleRequest } from '../forms/useSingleRequest';
import { Button } from '../theme/Button';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogCard } from '../theme/dialogs/DialogCard';
import { FieldError } from '../theme/fields/FieldError';
import { dark } from '../theme/tokens';
import { changeErrorText } from './model/changeForSure';
import { dismissPauseSuggestion, PAUSES, startPause } from './model/pauses';

interface PauseCardProps {
  message: string;
  onPaused: () => void;
  onDismiss: () => void;
}

function PauseCard({ message, onPaused, onDismiss }: PauseCardProps) {
  const [isChoosing, setIsChoosing] = useState(false);
  const [error, setError] = useState('');
  const { isBusy, run } = useSingleRequest();

  const pause = (hours: number) =>
    run(
      async () => {
        setError('');
        await startPause(hours);
        onPaused();
      },
      (failure) =>
        setError(changeErrorText(failure, 'Não foi possível iniciar a pausa. Tente de novo em instantes.')),
    );

  if (!isChoosing)
    return (
      <DialogCard
        title="Um momento para você"
        text={message}
        main={{ title: 'Fazer pausa', onPress: () => setIsChoosing(true) }}
        second={{ title: 'Agora não', onPress: onDismiss }}
      />
    );
  return (
    <DialogCard
      title="Um momento para você"
      text={message}
      second={{ title: 'Voltar', disabled: isBusy, onPress: () => setIsChoosing(false) }}
    >
      <View style={styles.pauses}>
        {PAUSES.map(({ hours, title }) => (
          <Button
            key={hours}
            title={title}
            variant="quiet"
            loading={isBusy}
            style={styles.pause}
            onPress={() => void pause(hours)}
          />
        ))}
      </View>
      <FieldError text={error} style={styles.error} />
    </DialogCard>
  );
}

interface PauseSuggestionModalProps {
  /** Null when nothing is suggested. */
  message: string | null;
  onClose: (hasPaused: boolean) => void;
}

/** Offers a pause from paid matches. A no is kept by the server, or it would ask again at once. */
export function PauseSuggestionModal({ message, onClose }: PauseSuggestionModalProps) {
  const dismiss = () => {
    dismissPauseSuggestion().catch(() => undefined);
    onClose(false);
  };
  return (
    <BlurModal visible={message !== null} onRequestClose={dismiss}>
      {message !== null && <PauseCard message={message} onPaused={() => onClose(true)} onDismiss={dismiss} />}
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  pauses: { gap: 10 },
  pause: { backgroundColor: dark.bgElev },
  error: { marginTop: 12 },
});
