import { useEffect, useEffectEvent, useState } from 'react';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { chooseKycView } from '../kycStatus';
import { useDiditSession } from '../didit/useDiditSession';
import { useKycStatus } from './useKycStatus';
import { useKycWizard } from '../documents/useKycWizard';

/** The player's way to a known identity, by photos or over the partner. */
export function useIdentityCheck() {
  const kyc = useKycStatus();
  const { status, reload, learn } = kyc;
  /** Why documents were refused that the player now replaces. */
  const [answered, setAnswered] = useState<string | null>(null);
  /** A draft is always younger than the last refusal: sent documents leave none. */
  const [isResumed, setIsResumed] = useState(false);
  const [isSent, setIsSent] = useState(false);
  useCloseOnLeave(() => setIsSent(false));

  /** What holds by now may be another refusal. */
  const followAnswer = async () => {
    await reload();
    setAnswered(null);
    setIsResumed(false);
  };
  // Who only looks in between stays at the partner's card.
  const partner = useDiditSession((isFinished) => (isFinished ? followAnswer() : reload()));
  const wizard = useKycWizard({
    status,
    onSent: () => {
      setAnswered(null);
      setIsResumed(false);
      setIsSent(true);
      void learn({ documents: 'PENDING', reviewNotes: '' });
    },
    onConflict: followAnswer,
    onResumed: () => setIsResumed(true),
  });

  // Also when the answer to their upload got lost: what was sent stays on no device.
  const hasDocuments = status?.documents === 'PENDING' || status?.documents === 'APPROVED';
  const forgetDraft = useEffectEvent(wizard.restart);
  useEffect(() => {
    if (hasDocuments) forgetDraft();
  }, [hasDocuments]);

  const isAnswering = status?.reviewNotes === answered || (isResumed && status?.documents === 'REJECTED');
  return {
    ...kyc,
    view: status && chooseKycView(status, isAnswering),
    partner,
    wizard,
    isSent,
    resend: () => {
      setAnswered(status?.reviewNotes ?? null);
      wizard.restart();
    },
  };
}
