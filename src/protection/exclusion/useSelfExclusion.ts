import { useState } from 'react';
import { signOut } from '../../frame/signOut';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { toast } from '../../store/toast.store';
import { confirmAsync } from '../../theme/dialogs/confirmAsync';
import { asRecord } from '../../utils/readFields';
import { changeForSure, UnknownOutcome } from '../model/changeForSure';

const DONE_TEXTS = {
  temporary: 'Autoexclusão de 30 dias ativada. Cuide-se!',
  permanent: 'Autoexclusão permanente ativada. Obrigado pela confiança.',
} as const;

/** Keeps the player from play and deposits, for 30 days or for good, and signs them out. */
export function useSelfExclusion() {
  const [isConfirming, setIsConfirming] = useState(false);
  const { isBusy, run } = useSingleRequest({ endsElsewhere: true });

  const submitSelfExclusion = (type: keyof typeof DONE_TEXTS) =>
    run(
      async () => {
        await changeForSure({
          send: () => api.post('/auth/self-exclusion', { type }, { tellsOwnErrors: true }),
          read: asRecord,
          findOut: () =>
            api.get('/auth/me', { tellsOwnErrors: true }).then(
              ({ data }) => asRecord(data),
              () => null,
            ),
          isDone: (user) => user.self_exclusion_restricted === true,
        });
        toast.success(DONE_TEXTS[type]);
        setIsConfirming(false);
        await signOut();
      },
      (failure) =>
        toast.error(
          failure instanceof UnknownOutcome
            ? failure.message
            : 'Falha ao processar solicitação. Entre em contato pelo suporte.',
        ),
    );

  return {
    isBusy,
    excludeForAMonth: async () => {
      const isSure = await confirmAsync(
        'Autoexclusão 30 dias',
        'Você ficará impedido de jogar e fazer depósitos por 30 dias. Sua conta e saldo serão preservados.',
      );
      if (isSure) await submitSelfExclusion('temporary');
    },
    permanent: {
      visible: isConfirming,
      submitting: isBusy,
      onCancel: () => setIsConfirming(false),
      onConfirm: () => void submitSelfExclusion('permanent'),
    },
    openPermanent: () => setIsConfirming(true),
  };
}
