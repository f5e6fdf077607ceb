let exitAllowed = false;

/** Lets the reset that follows in the same step take the player away from the table unasked. */
export function allowGameExitOnce(): void {
  exitAllowed = true;
  queueMicrotask(() => {
    exitAllowed = false;
  });
}

/** Whether leaving the table by this navigation action needs the player's word. */
export function shouldConfirmLeavingGame(action: { type: string }): boolean {
  if (action.type === 'REPLACE' || action.type === 'NAVIGATE') return false;
  if (action.type !== 'RESET' || !exitAllowed) return true;
  exitAllowed = false;
  return false;
}
