import { finalizeQueueAndProposalSession } from '../../lobby/finalizeQueueAndProposalSession';
import { emitMatchDecline } from '../../lobby/matchConfirmation';
import { api, apiPathSegment } from '../../services/api';

const declineByRequest = (gameId: string): Promise<boolean> =>
  api.post(`/game/${apiPathSegment(gameId)}/decline`).then(
    () => true,
    () => false,
  );

/** False when the match was faster: it must not be declined, nor covered by another screen. */
export async function takeBackAcceptance(gameId: string, isStillWaiting: () => boolean): Promise<boolean> {
  const result = await emitMatchDecline(gameId).catch(() => null);
  const hasStarted = result?.ok === false && result.code === 'ALREADY_STARTED';
  if (hasStarted || !isStillWaiting()) return false;
  // Unheard, it stays with the lobby, which still offers the way out.
  if (result?.ok || (await declineByRequest(gameId))) finalizeQueueAndProposalSession({ gameId });
  return true;
}
