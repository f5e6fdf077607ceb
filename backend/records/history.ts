import { iso } from '../calendar';
import type { ForfeitReason } from '../match/matchSetup';
import { reais } from '../money/reais';
import { isWonBy, seatOf, type PlayedMatch, type PlayedSeat } from './playedMatch';

export const HISTORY_PAGE = 20;

const END_REASONS: Record<ForfeitReason, string> = {
  PLAYER_LEFT: 'LEAVE',
  NO_SHOW: 'NO_SHOW',
  DISCONNECT_TIMEOUT: 'DISCONNECT_TIMEOUT',
  AFK_TIMEOUT: 'AFK_TIMEOUT',
};

/** A free-for-all goes on without those who leave: only they, and whoever is left alone, end by a walkover. */
function endReason(match: PlayedMatch, { forfeit }: PlayedSeat): string | null {
  if (match.ending === 'agreement') return 'MUTUAL_AGREEMENT';
  if (forfeit) return END_REASONS[forfeit];
  if (match.ending !== 'walkover') return null;
  const quitter = match.players.find((player) => player.forfeit);
  return match.mode === 'FFA_4P' ? 'FFA_WO' : quitter?.forfeit ? END_REASONS[quitter.forfeit] : null;
}

function resultFor(match: PlayedMatch, playerId: string): 'win' | 'loss' | null {
  if (match.winnerTeam === null) return null;
  return isWonBy(match, playerId) ? 'win' : 'loss';
}

/** The match as one of its players finds it in the history. */
export function historyEntry(match: PlayedMatch, playerId: string, isCreator: (id: string) => boolean) {
  const own = seatOf(match, playerId);
  const named = ({ id, name }: PlayedSeat) => ({ nickname: name, name, is_verified_creator: isCreator(id) });
  const others = match.players.filter(({ id }) => id !== playerId);
  const entryCents = match.betCents || (match.feeCents ?? 0);
  return {
    id: match.id,
    result: resultFor(match, playerId),
    finished_at: iso(match.at),
    mode: match.mode,
    is_private: match.metIn === 'invite',
    history_label: match.title ?? null,
    is_free: entryCents === 0,
    bet_amount: reais(entryCents),
    entry_paid: reais(own.paidCents) || null,
    payout: reais(own.wonCents) || null,
    refunded: reais(own.refundedCents) || null,
    end_reason: endReason(match, own),
    my_forfeit_reason:
      own.forfeit === 'PLAYER_LEFT' ? 'LEAVE' : own.forfeit === 'DISCONNECT_TIMEOUT' ? 'DISCONNECT' : null,
    match_scores: match.scores,
    opponents: others.filter(({ team }) => team !== own.team).map(named),
    partner: others.filter(({ team }) => team === own.team).map(named),
    players: match.players.map((player) => ({
      userId: player.id,
      seat: player.seat,
      team: player.team,
      user: named(player),
    })),
  };
}
