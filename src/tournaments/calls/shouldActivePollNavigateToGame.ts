import type { ActiveGame } from '../../services/activeGamePoll';
import { isOnGameScreenFor } from '../../services/activeGameRules';
import { isGameLocallyFinished } from '../../store/finishedGames';

/** Whether the player's game runs while they are elsewhere. To a table that still waits the call leads them. */
export const shouldActivePollNavigateToGame = (game: ActiveGame | null): boolean =>
  game?.status === 'PLAYING' && !isGameLocallyFinished(game.id) && !isOnGameScreenFor(game.id);
