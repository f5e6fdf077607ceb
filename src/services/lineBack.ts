import { socketState, subscribeSocketInstance } from './realtime/socketState';

const listeners = new Set<() => void>();
let isLost = false;

export function noteLineLost(): void {
  isLost = true;
}

function comeBack(): void {
  if (!isLost) return;
  isLost = false;
  listeners.forEach((tell) => tell());
}

let leaveSocket: (() => void) | undefined;
subscribeSocketInstance((socket) => {
  leaveSocket?.();
  socket?.on('disconnect', noteLineLost).on('connect', comeBack);
  leaveSocket = () => socket?.off('disconnect', noteLineLost).off('connect', comeBack);
});

/** An answer by HTTP is the only sign for a socket that has slept through the time without a line. */
export function noteLineAnswer(): void {
  if (socketState.socket?.connected) comeBack();
}

/** Hears when a lost line is back: what was known before may be old, and nobody tells what was missed. */
export function subscribeLineBack(onBack: () => void): () => void {
  // For who comes only now it is the first one.
  if (listeners.size === 0) isLost = false;
  listeners.add(onBack);
  return () => {
    listeners.delete(onBack);
  };
}
