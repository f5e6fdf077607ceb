/** How far a match against the computer has come while a free search goes on. */
export type FreeQueueBotPhase = 'waiting_human' | 'requesting' | 'preparing';

const NEXT = {
  request: { from: 'waiting_human', to: 'requesting' },
  ok: { from: 'requesting', to: 'preparing' },
  fail: { from: 'requesting', to: 'waiting_human' },
} as const;

/** What comes too late for the phase changes nothing. */
export function nextFreeQueueBotPhase(phase: FreeQueueBotPhase, event: keyof typeof NEXT): FreeQueueBotPhase {
  const { from, to } = NEXT[event];
  return phase === from ? to : phase;
}

/** How long a free search waits for people before the computer is offered. */
export const FREE_AI_OFFER_DELAY_MS = 15_000;
