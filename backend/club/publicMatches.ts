import { startOfDay } from '../calendar';
import { isAmongPeople, seatOf, type PlayedMatch } from '../records/playedMatch';
import type { Records } from '../records/records';

const PUBLIC_PLACES: readonly PlayedMatch['metIn'][] = ['queue', 'tournament'];

/** What the player has played to its end against people, on the day that begins with this midnight. */
export const publicMatchesOn = (records: Records, playerId: string, day: number): PlayedMatch[] =>
  records
    .matchesOf(playerId)
    .filter(
      (match) =>
        startOfDay(match.at) === day &&
        match.ending === 'played' &&
        PUBLIC_PLACES.includes(match.metIn) &&
        isAmongPeople(match) &&
        !seatOf(match, playerId).forfeit,
    );
