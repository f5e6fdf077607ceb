import { asFinite, asList, asRecord, asText } from '../../utils/readFields';
import { asAmount, readTournament, type TournamentRecord } from '../../store/tournamentRecord';

/** One enrolled player. */
export interface BracketPlayer {
  userId: string;
  name: string;
  /** Path or address of the composed picture. */
  avatar?: string;
  seed?: number;
  isEliminated: boolean;
  /** 1 for a champion; a pair has two. */
  finalPosition?: number;
}

export interface BracketGamePlayer {
  userId: string;
  name: string;
  team: number;
  /** Has answered the call to the table. */
  accepted: boolean;
  /** Has left the match or the tournament. */
  forfeited: boolean;
  isBot: boolean;
}

/** One table of a round. */
export interface BracketGame {
  id: string;
  round: number;
  /** "WAITING", "PLAYING" or "FINISHED", in capitals. */
  status: string;
  endReason?: string;
  /** ISO time until which the players may answer the call. */
  acceptDeadlineAt?: string;
  /** Where everybody plays alone. */
  winnerId?: string;
  winningTeam?: number;
  /** In the order of the seats. */
  players: readonly BracketGamePlayer[];
}

/** A player who goes on without a match. */
export interface BracketBye {
  userId: string;
  name: string;
  round: number;
}

/** What the bracket adds to the tournament. Its two amounts carry the names that they have in the list. */
export interface BracketTournament extends TournamentRecord {
  current_round: number;
  total_rounds?: number;
  bracket_size?: number;
  /** ISO time, after any extension. */
  effective_starts_at?: string;
}

export interface TournamentBracketData {
  tournament: BracketTournament;
  players: readonly BracketPlayer[];
  games: readonly BracketGame[];
  byes: readonly BracketBye[];
}

const nameOf = (user: unknown) => asText(asRecord(user).name) || 'Jogador';

function readBracketTournament(value: unknown): BracketTournament | null {
  const record = asRecord(value);
  const tournament = readTournament(value);
  if (!tournament) return null;
  const { prize_pool: shownPrize, prize_pool_accumulated: collected = shownPrize } = record;
  return {
    ...tournament,
    displayed_prize: asAmount(shownPrize),
    prize_pool: asAmount(collected ?? shownPrize),
    current_round: asAmount(record.current_round),
    total_rounds: asFinite(record.total_rounds),
    bracket_size: asFinite(record.bracket_size),
    effective_starts_at: asText(record.effective_starts_at) || undefined,
  };
}

function readPlayer(value: unknown): BracketPlayer {
  const player = asRecord(value);
  return {
    userId: String(player.userId ?? ''),
    name: nameOf(player.user),
    avatar: asText(asRecord(player.user).avatar) || undefined,
    seed: asFinite(player.seed),
    isEliminated: (player.eliminated_at ?? null) !== null,
    finalPosition: asFinite(player.final_position),
  };
}

function readGame(value: unknown): BracketGame {
  const game = asRecord(value);
  return {
    id: String(game.id ?? ''),
    round: asAmount(game.tournament_round),
    status: String(game.status ?? '').toUpperCase(),
    endReason: asText(game.end_reason) || undefined,
    acceptDeadlineAt: asText(game.accept_deadline_at) || undefined,
    winnerId: asText(game.winner_id) || undefined,
    winningTeam: asFinite(game.winning_team),
    players: asList(game.players).map((seat) => {
      const { accepted, forfeited, is_bot: isBot, team, user, userId } = asRecord(seat);
      return {
        userId: String(userId ?? ''),
        name: nameOf(user),
        team: asAmount(team),
        accepted: accepted === true,
        forfeited: forfeited === true,
        isBot: isBot === true,
      };
    }),
  };
}

/** Null for a reply without a tournament. */
export function readTournamentBracket(reply: unknown): TournamentBracketData | null {
  const { byes, games, players, tournament: record } = asRecord(reply);
  const tournament = readBracketTournament(record);
  if (!tournament) return null;
  return {
    tournament,
    players: asList(players).map(readPlayer),
    games: asList(games).map(readGame),
    byes: asList(byes).map((bye) => {
      const { round, user, userId } = asRecord(bye);
      return { userId: String(userId ?? ''), name: nameOf(user), round: asAmount(round) };
    }),
  };
}
