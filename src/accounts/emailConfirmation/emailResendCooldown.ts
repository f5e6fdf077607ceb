import { createStore } from 'zustand';
import { onPlayerChange } from '../../store/auth.store';

interface EmailResend {
  /** Epoch ms until which nothing can be sent again. */
  deadline: number;
  /** What became of the last resend. */
  note: string | null;
}

/** All buttons of the app share one wait, which outlives a sign-out. */
const resend = createStore<EmailResend>(() => ({ deadline: 0, note: null }));

// The note names the player's e-mail.
onPlayerChange(() => {
  if (resend.getState().note) setEmailResendStatusNote(null);
});

export const subscribeEmailResend = (listener: () => void): (() => void) => resend.subscribe(listener);

export const emailResendState = (): EmailResend => resend.getState();

export const emailResendRemainingSec = (now = Date.now()): number =>
  Math.max(0, Math.ceil((resend.getState().deadline - now) / 1000));

/** Never makes a running wait shorter. */
export function armEmailResendCooldown(seconds: number, now = Date.now()): void {
  const until = now + Math.max(1, Math.ceil(seconds)) * 1000;
  resend.setState(({ deadline }) => ({ deadline: Math.max(deadline, until) }));
}

export function setEmailResendStatusNote(note: string | null): void {
  resend.setState({ note });
}
