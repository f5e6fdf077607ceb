/** The table of a tapped notification: somebody wants to play there. */
export interface OpenTableIntent {
  openTableId: string;
  /** Reais. */
  betAmount: number;
}

type Listener = (intent: OpenTableIntent) => void;

const KEPT_MS = 60_000;

const listeners = new Set<Listener>();
/** Of a tap that started the app, or came while no lobby was there. */
let kept: { intent: OpenTableIntent; until: number } | null = null;

export function publishOpenTableIntent(intent: OpenTableIntent): void {
  if (listeners.size === 0) kept = { intent, until: Date.now() + KEPT_MS };
  else listeners.forEach((listener) => listener(intent));
}

export function subscribeOpenTableIntent(listener: Listener): () => void {
  listeners.add(listener);
  if (kept && kept.until > Date.now()) listener(kept.intent);
  kept = null;
  return () => {
    listeners.delete(listener);
  };
}
