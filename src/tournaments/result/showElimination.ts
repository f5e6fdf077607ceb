import { requestDeadline } from '../../services/requestDeadline';
import { signedInUserId } from '../../store/auth.store';
import { asFinite, type asRecord } from '../../utils/readFields';
import { asAmount } from '../../store/tournamentRecord';
import { fetchTournamentMyResult } from '../tournamentRequests';
import { showTournamentResult } from '../tournamentResult';

const REASON_LIMIT_MS = 2000;

/** "tournament:eliminated" does not say why: who lost by absence learns it from the server, if it answers soon. */
export async function showElimination(
  tournamentId: string,
  { finalPosition, prize, totalPlayers }: ReturnType<typeof asRecord>,
): Promise<void> {
  const playerId = signedInUserId();
  const ask = () => fetchTournamentMyResult(tournamentId);
  const result = await requestDeadline(ask, REASON_LIMIT_MS).catch(() => null);
  if (signedInUserId() !== playerId) return;
  showTournamentResult({
    tournamentId,
    won: false,
    prize: asAmount(prize),
    finalPosition: asAmount(finalPosition),
    totalPlayers: asFinite(totalPlayers),
    endReason: result?.match?.endReason,
  });
}
