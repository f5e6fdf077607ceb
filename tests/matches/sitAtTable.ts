import { useGameStore } from '../../src/store/game.store';
import type { GameTable } from '../../src/table/session/gameTable';
import { playTile } from '../../src/table/session/moves/playTile';
import { drawTile, passTurn } from '../../src/table/session/moves/turnActions';
import { readOwnUserId } from '../../src/table/session/ownSeat';
import { offeredActions } from '../../src/table/view/dock/offeredActions';
import { readTableNow } from '../../src/table/view/TableNowProvider';
import { tableText, turnText, type Play } from './messages';

const LOOKS_EVERY_MS = 40;
/** Who sees nothing come of it tries again. */
const PATIENCE_MS = 1500;

/** Plays like a person who takes any tile that fits. Returns what ends it. */
export function sitAtTable(table: GameTable, random: () => number, onPlay: (play: Play) => void): () => void {
  let lastTry = { table: '', at: 0 };

  const look = () => {
    const { currentGame, gameResult } = useGameStore.getState();
    const { isMoving, canDrawAgain, matchOverNoticeOpen } = table.state.getState();
    if (!currentGame || gameResult || matchOverNoticeOpen || isMoving || !canDrawAgain) return;
    const now = readTableNow(currentGame, readOwnUserId(), table.snapshots.ownSeat);
    const seen = tableText(currentGame);
    const hasJustTried = lastTry.table === seen && Date.now() - lastTry.at < PATIENCE_MS;
    if (!now.own.isMyTurn || hasJustTried) return;
    lastTry = { table: seen, at: Date.now() };

    const plays = [...now.legalMoves].flatMap(([tile, sides]) => sides.map((play) => ({ tile, play })));
    const chosen = plays[Math.floor(random() * plays.length)];
    const [action] = offeredActions(now, null, false);
    if (chosen) {
      const [a, b] = chosen.tile.split('-').map(Number);
      onPlay({ turn: turnText(currentGame), tile: chosen.tile });
      void playTile(table, [a, b], chosen.play);
    } else if (action === 'draw') void drawTile(table);
    // The app passes by itself where nothing else can be done.
    else if (action === 'pass' && random() < 0.5) void passTurn(table);
  };

  const looking = setInterval(look, LOOKS_EVERY_MS);
  return () => clearInterval(looking);
}
