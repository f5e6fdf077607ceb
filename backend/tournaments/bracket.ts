import { iso } from '../calendar';
import { composedPath } from '../cosmetics/appearance';
import type { Match } from '../match/match';
import type { ForfeitReason } from '../match/matchSetup';
import { reais } from '../money/reais';
import type { Service } from '../service';
import type { Table, Tournament } from './tournament';
import { tournamentRecord } from './tournamentRecord';

/** Name and picture of a player, who may have closed the account since. */
export function faceOf({ accounts, wardrobes }: Pick<Service, 'accounts' | 'wardrobes'>, id: string) {
  return { name: accounts.find(id)?.nickname ?? 'Jogador', avatar: composedPath(wardrobes.of(id)) };
}

export function tableStatus({ hasBegun, stage }: Match): 'WAITING' | 'PLAYING' | 'FINISHED' {
  if (stage === 'over') return 'FINISHED';
  return hasBegun ? 'PLAYING' : 'WAITING';
}

const walkoverReason = (forfeit: ForfeitReason): string =>
  forfeit === 'PLAYER_LEFT' ? 'TOURNAMENT_WITHDRAW_WO' : forfeit;

/** Why a table ended without having been played out. */
export function endReason({ match, isDrawnByLot, round }: Table, totalRounds: number): string | null {
  const { hasBegun, forfeits, rules, scores, stage, winnerTeam } = match;
  if (stage !== 'over') return null;
  if (winnerTeam === null)
    return isDrawnByLot && round === totalRounds ? 'DOUBLE_NO_SHOW_FINAL_TIEBREAK' : 'DOUBLE_NO_SHOW';
  if (scores[winnerTeam] >= rules.targetScore) return null;
  if (rules.mode === 'FFA_4P') return hasBegun ? 'FFA_TOURNAMENT_WO' : 'FFA_NO_SHOW_WO';
  const [reason] = forfeits.values();
  return walkoverReason(reason);
}

/** Why it ended for one of its players. */
export function ownEndReason(table: Table, playerId: string, totalRounds: number): string | null {
  const reason = endReason(table, totalRounds);
  if (table.winner?.includes(playerId)) return reason;
  // At a table of four each can leave in another way.
  const { forfeits } = table.match;
  const forfeit = forfeits.get(playerId);
  if (!forfeit) {
    const side = table.sides.find((ids) => ids.includes(playerId)) ?? [];
    return side.some((id) => forfeits.get(id) === 'NO_SHOW') ? 'PARTNER_NO_SHOW' : null;
  }
  return reason?.startsWith('DOUBLE_NO_SHOW') ? reason : walkoverReason(forfeit);
}

function gameRecord(service: Service, table: Table, { totalRounds }: Tournament) {
  const { match, round, isDrawnByLot, winner } = table;
  return {
    id: match.id,
    tournament_round: round,
    status: tableStatus(match),
    end_reason: endReason(table, totalRounds),
    accept_deadline_at: !match.hasBegun && match.entryWait ? iso(match.entryWait.deadlineAt) : null,
    winner_id: winner?.[0] ?? null,
    winning_team: isDrawnByLot && winner ? match.teamOf(winner[0]) : match.winnerTeam,
    players: match.people().map(({ id, name, isBot }) => ({
      userId: id,
      user: { name },
      team: match.teamOf(id),
      accepted: match.hasBegun || match.arrived().includes(id),
      forfeited: match.forfeits.has(id),
      is_bot: isBot,
    })),
  };
}

/** Everything that has been played so far, and who still waits. */
export function bracket(service: Service, tournament: Tournament, viewerId: string) {
  const { byes, entrants, purse, round, startsAt, tables } = tournament;
  const record = tournamentRecord(service, tournament, viewerId);
  return {
    tournament: {
      ...record,
      // The bracket's two amounts are called otherwise than those of the list.
      prize_pool: reais(purse.prizeCents),
      prize_pool_accumulated: reais(purse.collectedCents),
      current_round: round,
      total_rounds: tournament.totalRounds,
      bracket_size: tournament.bracketSize,
      effective_starts_at: iso(startsAt),
    },
    players: [...entrants.values()].map(({ id, seed, outAt, place }) => ({
      userId: id,
      user: faceOf(service, id),
      seed,
      eliminated_at: outAt === null || place === 1 ? null : iso(outAt),
      final_position: place,
    })),
    games: tables.map((table) => gameRecord(service, table, tournament)),
    byes: byes.flatMap((bye) =>
      bye.side.map((id) => ({ userId: id, user: { name: faceOf(service, id).name }, round: bye.round })),
    ),
  };
}
