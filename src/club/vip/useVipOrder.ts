import { useRef, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { getApiErrorCode, mayHaveActed } from '../../services/apiErrors';
import { serverErrorText } from '../../utils/serverErrorText';
import { vipIdempotencyKey } from './vipTexts';

const CODES_OF_UNVERIFIED = [
  'KYC_REQUIRED',
  'CPF_REQUIRED',
  'PROFILE_INCOMPLETE',
  'PHONE_REQUIRED',
  'EMAIL_VERIFICATION_REQUIRED',
];

const UNSURE = 'Não sabemos se o Pix foi gerado. Tente de novo: você não paga duas vezes.';

interface OrderFailure {
  message: string;
  /** The check of the account is what is missing. */
  needsVerification: boolean;
}

/** Asks for a Pix that pays the membership. `showOrder` brings its code, and says whether there is one. */
export function useVipOrder(showOrder: () => Promise<boolean>) {
  const { isBusy, run } = useSingleRequest();
  const [failure, setFailure] = useState<OrderFailure | null>(null);
  const heldKey = useRef<string | null>(null);

  const order = () =>
    run(
      async () => {
        setFailure(null);
        heldKey.current ??= vipIdempotencyKey();
        await api.post('/game/me/vip/orders', { idempotencyKey: heldKey.current }, { tellsOwnErrors: true });
        heldKey.current = null;
        await showOrder();
      },
      async (reason) => {
        const code = getApiErrorCode(reason) ?? '';
        const mayBeOrdered = code === 'PSP_UNCERTAIN' || mayHaveActed(reason);
        const isOrdered = mayBeOrdered && (await showOrder());
        // Only the same key finds it again. Once it is there the next order is another one.
        if (isOrdered || !mayBeOrdered) heldKey.current = null;
        if (isOrdered) return;
        setFailure({
          message: serverErrorText(
            reason,
            mayBeOrdered ? UNSURE : 'Não foi possível gerar o Pix. Tente de novo.',
          ),
          needsVerification: CODES_OF_UNVERIFIED.includes(code),
        });
      },
    );
  return { isBusy, failure, order };
}
