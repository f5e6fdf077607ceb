import { startOfDay } from '../calendar';
import { isAmongPeople, isArranged, seatOf, type PlayedMatch } from '../records/playedMatch';
import type { Records } from '../records/records';

/** What the player has played to its end against people, on the day that begins with this midnight. */
export const publicMatchesOn = (records: Records, playerId: string, day: number): PlayedMatch[] =>
  records
    .matchesOf(playerId)
    .filter(
      (match) =>
        startOfDay(match.at) === day &&
        match.ending === 'played' &&
        !isArranged(match) &&
        isAmongPeople(match) &&
        !seatOf(match, playerId).forfeit,
    );
