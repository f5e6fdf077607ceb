import { readTournament, type TournamentRecord } from '../../src/store/tournamentRecord';

/** One whose enrolment is open, as the app reads it. The fields are those of the server. */
export const tournamentWith = (fields: object = {}): TournamentRecord =>
  readTournament({
    id: 'copa',
    name: 'Copa',
    status: 'OPEN',
    max_players: 16,
    ...fields,
  }) as TournamentRecord;
