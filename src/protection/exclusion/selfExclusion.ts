export const PERMANENT_SELF_EXCLUSION_CONFIRM_PHRASE = 'CONFIRMAR';

/** What cannot be undone takes a tick and a typed word. */
export const canSubmitPermanentSelfExclusionConfirm = (isUnderstood: boolean, typed: string): boolean =>
  isUnderstood && typed.trim().toUpperCase() === PERMANENT_SELF_EXCLUSION_CONFIRM_PHRASE;
