import { recallInPage, rememberInPage } from '../../platform/pageMemory';
import { isSignedIn } from '../../store/auth.store';
import type { RegisterFormValues } from './registerForm';

/** What a visitor has typed, for when they come back from the sign-in. */
export interface RegisterDraft {
  values: Omit<RegisterFormValues, 'password' | 'confirm'>;
  isCpfConfirmed: boolean;
}

const PLACE = 'sign-up';
/** The next one with the phone in hand may be somebody else. */
const KEPT_MS = 10 * 60_000;

let kept: (RegisterDraft & { leftAt: number }) | null = null;
let end: ReturnType<typeof setTimeout>;

export function forgetRegisterDraft(): void {
  clearTimeout(end);
  kept = null;
  rememberInPage(PLACE, null);
}

export function keepRegisterDraft(draft: RegisterDraft): void {
  forgetRegisterDraft();
  if (isSignedIn()) return;
  kept = { ...draft, leftAt: Date.now() };
  rememberInPage(PLACE, kept);
  end = setTimeout(forgetRegisterDraft, KEPT_MS);
}

export function recallRegisterDraft(): RegisterDraft | null {
  kept ??= recallInPage(PLACE) as typeof kept;
  if (!kept) return null;
  const age = Date.now() - kept.leftAt;
  // Less than no time has passed where the clock was put back.
  if (!(age >= 0 && age < KEPT_MS)) forgetRegisterDraft();
  return kept;
}
