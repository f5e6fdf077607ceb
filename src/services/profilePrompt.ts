// The server asks for missing profile data in the middle of any request; the prompt may not be mounted yet.
const listeners = new Set<() => void>();
let pending = false;

export const isProfileIncompletePromptPending = (): boolean => pending;

export function requestProfileIncompletePrompt(): void {
  pending = true;
  listeners.forEach((listener) => listener());
}

export function clearProfileIncompletePromptPending(): void {
  pending = false;
}

export function subscribeProfileIncompletePrompt(listener: () => void): () => void {
  listeners.add(listener);
  if (pending) listener();
  return () => {
    listeners.delete(listener);
  };
}
