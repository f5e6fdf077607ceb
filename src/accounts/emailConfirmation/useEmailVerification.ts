import { useEffect, useState } from 'react';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { emailVerifyErrorCode, type EmailVerifyStatus } from './emailVerifyResult';

interface Outcome {
  status: EmailVerifyStatus;
  /** Why a change of the e-mail was refused, as far as the server told. */
  errorCode?: string;
}

const REFUSED: Outcome = { status: 'error' };

async function confirm(path: string): Promise<Outcome> {
  try {
    const reply = await api.get(path, {
      responseType: 'text',
      validateStatus: (status) => status === 200 || status === 400,
    });
    return reply.status === 200
      ? { status: 'success' }
      : { status: 'error', errorCode: emailVerifyErrorCode(reply) };
  } catch {
    return REFUSED;
  }
}

/** Redeems the token of a mailed link, once for each. */
export function useEmailVerification(token: string | undefined, isChange: boolean): Outcome {
  const address = isChange ? '/auth/email/change/confirm' : '/auth/email/verify';
  const path = token ? `${address}?token=${encodeURIComponent(token)}` : '';
  const [answer, setAnswer] = useState<(Outcome & { path: string }) | null>(null);

  useEffect(() => {
    if (!path) return undefined;
    let isCurrent = true;
    void confirm(path).then((outcome) => {
      const { user, refreshUser } = useAuthStore.getState();
      // The player's record was read before the e-mail was confirmed.
      if (user && outcome.status === 'success') refreshUser().catch(() => undefined);
      if (isCurrent) setAnswer({ ...outcome, path });
    });
    return () => {
      isCurrent = false;
    };
  }, [path]);

  if (!path) return { status: 'reloaded' };
  return answer?.path === path ? answer : { status: 'loading' };
}
