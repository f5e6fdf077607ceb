import { isOnGameScreenFor } from '../../../services/activeGameRules';
import { markGameLocallyFinished } from '../../../store/finishedGames';
import { confirmAsync } from '../../../theme/dialogs/confirmAsync';
import { formatBrl } from '../../../utils/formatBrl';
import type { GameTable } from '../gameTable';
import { tellUntilHeard } from '../tellUntilHeard';
import { exitToLobby } from './leaveTable';

/** Gives this match up for the tournament that calls, once that knows that the player comes. */
export async function goToTournament(table: GameTable, accept: () => Promise<boolean>): Promise<void> {
  const { ends, gameId } = table;
  const loss = ends.stake ? `Você sai desta partida e perde a entrada de ${formatBrl(ends.stake)}.` : null;
  if (loss && !(await confirmAsync('Ir para o torneio?', loss, 'Ir agora'))) return;
  if (!(await accept())) return;
  tellUntilHeard('game:leave', { gameId });
  markGameLocallyFinished(gameId);
  // The tournament's own table may be on screen by now.
  if (isOnGameScreenFor(gameId)) exitToLobby(table);
}
