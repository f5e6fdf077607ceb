import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { userMessageForActivationOutcome } from '../../notifications/activationOutcome';
import { requestAppNotificationActivation } from '../../notifications/appNotifications';
import { Button } from '../../theme/Button';
import { FieldError } from '../../theme/fields/FieldError';

/** Does what the announcement asks for. */
export function PushInvite({ onClose }: { onClose: () => void }) {
  const [failure, setFailure] = useState<string | null>(null);
  const { isBusy, run } = useSingleRequest();
  const activate = async () => {
    setFailure(null);
    const outcome = await requestAppNotificationActivation();
    if (outcome.kind === 'activated' || outcome.kind === 'already_active') onClose();
    else setFailure(userMessageForActivationOutcome(outcome));
  };
  return (
    <>
      <FieldError text={failure} />
      <Button
        title="Ativar notificações"
        loading={isBusy}
        style={styles.button}
        onPress={() => void run(activate)}
      />
      <Button variant="quiet" title="Agora não" disabled={isBusy} style={styles.button} onPress={onClose} />
    </>
  );
}

const styles = StyleSheet.create({ button: { minHeight: 50 } });
