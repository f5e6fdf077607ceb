import { useState } from 'react';
import { useCloseOnLeave } from '../theme/dialogs/useCloseOnLeave';
import { chooseKycView } from './kycStatus';
import { useDiditSession } from './useDiditSession';
import { useKycStatus } from './useKycStatus';
import { useKycWizard } from './useKycWizard';

/** The player's way to a known identity, by photos or over the partner. */
export function useIdentityCheck() {
  const kyc = useKycStatus();
  const { status, reload, learn } = kyc;
  /** The player answers a refusal with new documents. */
  const [isResending, setIsResending] = useState(false);
  const [isSent, setIsSent] = useState(false);
  useCloseOnLeave(() => setIsSent(false));

  /** What holds by now may be another refusal. */
  const followAnswer = async () => {
    await reload();
    setIsResending(false);
  };
  const partner = useDiditSession(followAnswer);
  const wizard = useKycWizard({
    status,
    onSent: () => {
      setIsResending(false);
      setIsSent(true);
      void learn({ documents: 'PENDING', reviewNotes: '' });
    },
    onConflict: followAnswer,
  });

  return {
    ...kyc,
    view: status && chooseKycView(status, isResending),
    partner,
    wizard,
    isSent,
    resend: () => {
      setIsResending(true);
      wizard.restart();
    },
  };
}
