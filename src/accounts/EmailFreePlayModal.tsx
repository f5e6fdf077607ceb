import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSingleRequest } from '../forms/useSingleRequest';
import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../theme/dialogs/DialogCard';
import { FieldError } from '../theme/fields/FieldError';
import { ResendEmailConfirmationButton } from './emailConfirmation/ResendEmailConfirmationButton';

interface EmailFreePlayModalProps {
  visible: boolean;
  email: string | null | undefined;
  onClose: () => void;
  /** Asks the server again and goes on to play; false when the e-mail still is not confirmed. */
  onConfirmed: () => Promise<boolean>;
}

/** Stands between a player without any confirmation and the free matches. */
export function EmailFreePlayModal({ visible, email, onClose, onConfirmed }: EmailFreePlayModalProps) {
  const { isBusy, run } = useSingleRequest();
  const [hasFailed, setHasFailed] = useState(false);
  const [wasVisible, setWasVisible] = useState(visible);

  if (wasVisible !== visible) {
    setWasVisible(visible);
    setHasFailed(false);
  }

  const check = () =>
    run(
      async () => setHasFailed(!(await onConfirmed())),
      () => setHasFailed(true),
    );

  return (
    <BlurModal visible={visible} onRequestClose={onClose}>
      <DialogCard
        title="Confirme seu e-mail para jogar partidas grátis"
        text="Abra o link que enviamos. Quando confirmar, toque em já confirmei para entrar na partida."
        main={{ title: 'Já confirmei', loading: isBusy, onPress: () => void check() }}
      >
        <ResendEmailConfirmationButton email={email} />
        <FieldError
          text={hasFailed ? 'Ainda não confirmamos este e-mail. Abra o link e tente de novo.' : ''}
          style={styles.failure}
        />
      </DialogCard>
      <DialogBackdrop onPress={onClose} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  failure: { marginTop: 8 },
});
