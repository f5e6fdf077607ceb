import { observeSocketEvents } from '../../services/observeSocketEvents';
import type { asRecord } from '../../utils/readFields';

/** Hears what the server says of one tournament. */
export const observeTournamentEvents = (
  tournamentId: string,
  handlers: Parameters<typeof observeSocketEvents>[0],
): (() => void) =>
  observeSocketEvents(
    Object.fromEntries(
      Object.entries(handlers).map(([event, hear]) => [
        event,
        (payload: ReturnType<typeof asRecord>) => {
          if (payload.tournamentId === tournamentId) hear(payload);
        },
      ]),
    ),
  );
