import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { signedInUserId } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import {
  armEmailResendCooldown,
  emailResendRemainingSec,
  setEmailResendStatusNote,
} from './emailResendCooldown';
import { resendCooldownSecondsFromError, resendCooldownSecondsFromSuccess } from './resendCooldownSeconds';

/** Asks for the link and starts the wait that follows. Gives what there is to say, or fails without a wait. */
async function requestLink(email: string): Promise<string> {
  try {
    const { data } = await api.post<unknown>('/auth/email/verification/resend');
    armEmailResendCooldown(resendCooldownSecondsFromSuccess(data));
    return email ? `Enviamos um novo link para ${email}.` : 'Enviamos um novo link de confirmação.';
  } catch (failure) {
    const seconds = resendCooldownSecondsFromError(failure);
    if (seconds === undefined) throw failure;
    armEmailResendCooldown(seconds);
    return 'Aguarde para reenviar o e-mail de confirmação.';
  }
}

export function useEmailResend(email: string) {
  const { isBusy, run } = useSingleRequest();

  const resend = async () => {
    if (emailResendRemainingSec() > 0) return;
    const playerId = signedInUserId();
    // Whoever has signed in meanwhile has nothing to do with it.
    const tell = (say: () => void) => {
      if (signedInUserId() === playerId) say();
    };
    await run(
      async () => {
        const note = await requestLink(email);
        tell(() => setEmailResendStatusNote(note));
      },
      (failure) =>
        tell(() => toast.error(getApiErrorMessage(failure, 'Não foi possível reenviar o e-mail agora.'))),
    );
  };

  return { isSending: isBusy, resend };
}
