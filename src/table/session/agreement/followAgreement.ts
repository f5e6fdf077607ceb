import { useGameStore } from '../../../store/game.store';
import type { GameTable } from '../gameTable';
import { findAgreementMatch, syncAgreement } from './agreementEvents';
import { NO_AGREEMENT } from './createAgreementMatch';

/** Keeps up with the table: each move can change what is on offer, and a lost connection can hide it. */
export function followAgreement(table: GameTable): () => void {
  let isSynced = false;
  const update = () => {
    const game = findAgreementMatch(table);
    const turn = game && JSON.stringify([game.roundNumber, game.turnCount, game.matchScores]);
    if (turn !== table.agreement.getState().turn) {
      isSynced = false;
      // The dialog would hide a table at which the player may have to act.
      table.agreement.setState(game ? { turn, quote: null, busy: false } : NO_AGREEMENT);
    }
    if (table.state.getState().awaitingState) isSynced = false;
    else if (game && !isSynced) {
      isSynced = true;
      syncAgreement(table);
    }
  };
  const stops = [useGameStore.subscribe(update), table.state.subscribe(update)];
  return () => stops.forEach((stop) => stop());
}
