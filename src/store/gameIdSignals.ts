type GameIdListener = (gameId: string | null) => void;

function createGameIdSignal() {
  const listeners = new Set<GameIdListener>();
  let held: string | null = null;

  const tell = (listener: GameIdListener) => {
    try {
      listener(held);
    } catch {
      // One deaf listener must not keep the others from hearing.
    }
  };

  return {
    get: () => held,
    set: (gameId: string | null | undefined) => {
      const next = gameId?.trim() || null;
      if (next === held) return;
      held = next;
      listeners.forEach(tell);
    },
    subscribe: (listener: GameIdListener) => {
      listeners.add(listener);
      tell(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}

/** The game that the player is playing at this moment. */
export const {
  get: getActiveMatchGameId,
  set: setActiveMatchGameId,
  subscribe: subscribeActiveMatch,
} = createGameIdSignal();

/** The game whose table is on screen, whatever its state. */
export const {
  get: getOpenTableGameId,
  set: setOpenTableGameId,
  subscribe: subscribeOpenTable,
} = createGameIdSignal();
