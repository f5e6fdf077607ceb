import { requestDeadline } from '../../services/requestDeadline';
import { signedInUserId } from '../../store/auth.store';
import { asFinite, type asRecord } from '../../utils/readFields';
import { asAmount } from '../../store/tournamentRecord';
import { fetchTournamentMyResult } from '../tournamentRequests';
import { showTournamentResult } from '../tournamentResult';

const DETAILS_LIMIT_MS = 2000;

/** The event that ends a tournament says neither why nor all of how: the server does, if it answers soon. */
export async function showOutcome(
  tournamentId: string,
  won: boolean,
  { finalPosition = won ? 1 : 0, prize, prizeType, totalPlayers }: ReturnType<typeof asRecord>,
): Promise<void> {
  const playerId = signedInUserId();
  const ask = () => fetchTournamentMyResult(tournamentId);
  const result = await requestDeadline(ask, DETAILS_LIMIT_MS).catch(() => null);
  if (signedInUserId() !== playerId) return;
  showTournamentResult({
    tournamentId,
    outcome: {
      won,
      prize: asAmount(prize),
      isBonus: prizeType === 'BONUS',
      finalPosition: asAmount(finalPosition),
      totalPlayers: asFinite(totalPlayers) ?? result?.totalPlayers,
      endReason: result?.match?.endReason,
    },
  });
}
