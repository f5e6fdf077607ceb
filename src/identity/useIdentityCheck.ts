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
  /** Why documents were refused that the player now replaces. */
  const [answered, setAnswered] = useState<string | null>(null);
  const [isSent, setIsSent] = useState(false);
  useCloseOnLeave(() => setIsSent(false));

  /** What holds by now may be another refusal. */
  const followAnswer = async () => {
    await reload();
    setAnswered(null);
  };
  // Who only looks in between stays at the partner's card.
  const partner = useDiditSession((isFinished) => (isFinished ? followAnswer() : reload()));
  const wizard = useKycWizard({
    status,
    onSent: () => {
      setAnswered(null);
      setIsSent(true);
      void learn({ documents: 'PENDING', reviewNotes: '' });
    },
    onConflict: followAnswer,
  });

  return {
    ...kyc,
    view: status && chooseKycView(status, status.reviewNotes === answered),
    partner,
    wizard,
    isSent,
    resend: () => {
      setAnswered(status?.reviewNotes ?? null);
      wizard.restart();
    },
  };
}
