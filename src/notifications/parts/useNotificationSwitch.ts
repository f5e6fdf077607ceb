import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { toast } from '../../store/toast.store';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { userMessageForActivationOutcome, type PushActivationOutcome } from '../activationOutcome';
import { requestAppNotificationActivation, turnOffAppNotifications } from '../appNotifications';
import { useNotificationsActive } from '../useNotificationsActive';

const NOT_TURNED_ON = 'Não foi possível ativar as notificações.';
const NOT_CHANGED = 'Não foi possível atualizar as notificações.';

/** The player's switch for this device. `textOf` says what becomes of a success; a failure always has its words. */
export function useNotificationSwitch(textOf: (outcome: PushActivationOutcome) => string = () => '') {
  const { isActive, refresh } = useNotificationsActive();
  const { isBusy, run } = useSingleRequest();
  const [message, setMessage] = useState('');

  async function turnOn(): Promise<void> {
    const outcome = await requestAppNotificationActivation();
    const isOn = outcome.kind === 'activated' || outcome.kind === 'already_active';
    setMessage(isOn ? textOf(outcome) : (userMessageForActivationOutcome(outcome) ?? NOT_TURNED_ON));
  }

  async function turnOff(): Promise<void> {
    await turnOffAppNotifications();
    toast.info('Notificações desativadas.');
  }

  const change = async (isWanted: boolean) => {
    setMessage('');
    await run(isWanted ? turnOn : turnOff, (failure) => setMessage(getApiErrorMessage(failure, NOT_CHANGED)));
    await refresh();
  };

  return { isActive, isBusy, message, setMessage, change: (isWanted: boolean) => void change(isWanted) };
}
