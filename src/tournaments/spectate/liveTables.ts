import { asFinite, asRecord, asText } from '../../utils/readFields';

export interface LiveTablePlayer {
  userId: string;
  name: string;
  /** Path or address of the composed picture. */
  avatar?: string;
  team: number;
}

/** Who has won, by team where there are teams. */
interface Outcome {
  winnerTeam?: number;
  winnerId?: string;
}

/** Team number, written as text, to points. */
export type TeamScores = Readonly<Partial<Record<string, unknown>>>;

/** One table of the round. */
export interface LiveTournamentTable extends Outcome {
  gameId: string;
  /** "PLAYING", "WAITING" for its players, or over. */
  status: string;
  players: readonly LiveTablePlayer[];
  scores: TeamScores;
  handNumber?: number;
  targetScore?: number;
  /** Others may watch. */
  spectatable: boolean;
}

export interface TournamentLiveData {
  currentRound: number;
  /** A table's place, counted from 1, is its number. */
  tables: readonly LiveTournamentTable[];
}

export interface TableTeam<Player> {
  team: number;
  players: Player[];
  /** Null while there is none. */
  score: number | null;
  winner: boolean;
}

export function readOutcome(record: Partial<Record<string, unknown>>): Outcome {
  return { winnerTeam: asFinite(record.winnerTeam), winnerId: asText(record.winnerId) || undefined };
}

function readTable(value: unknown): LiveTournamentTable {
  const table = asRecord(value);
  return {
    gameId: String(table.gameId ?? ''),
    status: asText(table.status) ?? '',
    players: (Array.isArray(table.players) ? table.players : []).map((seat: unknown) => {
      const { avatar, name, team, userId } = asRecord(seat);
      return {
        userId: String(userId ?? ''),
        name: asText(name) || 'Jogador',
        avatar: asText(avatar) || undefined,
        team: asFinite(team) ?? 0,
      };
    }),
    scores: asRecord(table.scores),
    ...readOutcome(table),
    handNumber: asFinite(table.handNumber),
    targetScore: asFinite(table.targetScore),
    spectatable: table.spectatable === true,
  };
}

/** Null for a reply without a list of tables. */
export function readTournamentLive(reply: unknown): TournamentLiveData | null {
  const { currentRound, tables } = asRecord(reply);
  if (!Array.isArray(tables)) return null;
  return { currentRound: asFinite(currentRound) ?? 0, tables: tables.map(readTable) };
}

export function liveTableUiStatus({
  status,
}: Pick<LiveTournamentTable, 'status'>): 'live' | 'accepting' | 'finished' {
  if (status === 'PLAYING') return 'live';
  return status === 'WAITING' ? 'accepting' : 'finished';
}

const STATUS_ORDER = { live: 0, accepting: 1, finished: 2 };

/** Those that are played come first; each keeps the number that its place in the round gives it. */
export const liveTablesInOrder = (tables: readonly LiveTournamentTable[]) =>
  tables
    .map((table, index) => ({ table, number: index + 1, status: liveTableUiStatus(table) }))
    .sort((one, other) => STATUS_ORDER[one.status] - STATUS_ORDER[other.status]);

/** In the order of the team numbers. Who plays both hands of a side is one player. */
export function groupTableTeams<Player extends { userId: string; team: number }>(
  players: readonly Player[],
  scores: TeamScores,
  { winnerTeam, winnerId }: Outcome,
): TableTeam<Player>[] {
  const people = [...new Map(players.map((player) => [player.userId, player])).values()];
  const numbers = [...new Set(people.map(({ team }) => team))].sort((one, other) => one - other);
  return numbers.map((team) => {
    const members = people.filter((player) => player.team === team);
    const holdsWinner = winnerId !== undefined && members.some(({ userId }) => userId === winnerId);
    return {
      team,
      players: members,
      score: asFinite(scores[String(team)]) ?? null,
      winner: winnerTeam === undefined ? holdsWinner : team === winnerTeam,
    };
  });
}

export const teamLabel = (players: readonly { name: string }[]): string =>
  players.map(({ name }) => name).join(' & ') || 'Jogador';

export const joinedScores = (teams: readonly TableTeam<unknown>[]): string =>
  teams.map(({ score }) => score ?? 0).join(' × ');

/** One line a team, nothing for a table that is over. */
export function bracketLiveScoreLines(table: LiveTournamentTable | undefined): string[] {
  if (!table || liveTableUiStatus(table) === 'finished') return [];
  return groupTableTeams(table.players, table.scores, table).map(
    ({ players, score }) => `${teamLabel(players)} ${score ?? '–'}`,
  );
}

export const sitsAt = (table: LiveTournamentTable, userId: string | undefined): boolean =>
  Boolean(userId) && table.players.some((player) => player.userId === userId);

export const bracketCanWatch = (table: LiveTournamentTable | undefined, viewerId?: string): boolean =>
  table !== undefined &&
  table.spectatable &&
  liveTableUiStatus(table) !== 'finished' &&
  !sitsAt(table, viewerId);
