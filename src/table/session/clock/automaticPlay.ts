import { useGameStore } from '../../../store/game.store';
import { sfx } from '../../../theme/sound/sfx';
import { tileKey } from '../../rules/legalPlays';
import { isDrawingOff, isDuoTable, isFfaTable } from '../../rules/tableMode';
import type { Tile } from '../../rules/types';
import type { GameTable } from '../gameTable';
import { playTile } from '../moves/playTile';
import { emitPass } from '../moves/turnActions';
import { ownLegalMoves } from '../ownSeat';
import { readTable } from '../readTable';
import { createTimerSlot } from '../timerSlot';

const AFTER_ZERO_MS = 1500;
const FORCED_PASS_MS = 800;
/** A pass has no receipt: it is said again until the turn moves on. */
const PASS_AGAIN_MS = 1500;

/** Acts once for each turn, a moment after the turn calls for it, unless it moves on before. */
function createTurnReaction(delayMs: number) {
  const timer = createTimerSlot();
  let handled: string | null = null;
  return {
    update(turn: string | null, act: () => void) {
      if (turn === handled) return;
      handled = turn;
      timer.cancel();
      if (turn !== null) timer.arm(act, delayMs);
    },
    stop: timer.cancel,
  };
}

/** Where the server runs no clock for the match, the client plays when the time is over. */
function playForThePlayer(table: GameTable): void {
  const { game, own } = readTable(table);
  if (!game || !own.player) return;
  const legalMoves = ownLegalMoves(game, own);
  const tile = own.player.hand.find((held): held is Tile => held !== null && legalMoves.has(tileKey(held)));
  const [play] = tile ? (legalMoves.get(tileKey(tile)) ?? []) : [];
  if (!tile || !play) {
    if (!isDuoTable(game)) void emitPass(table, {}).catch(() => undefined);
  } else if (!isFfaTable(game)) void playTile(table, tile, play).catch(() => undefined);
}

/** Passes when nothing else can be done, and plays when the clock has run out. Returns what ends it. */
export function startAutomaticPlay(table: GameTable): () => void {
  const atZero = createTurnReaction(AFTER_ZERO_MS);
  const whenStuck = createTurnReaction(FORCED_PASS_MS);
  const passAgain = createTimerSlot();

  const pass = () => {
    void emitPass(table).catch(() => undefined);
    passAgain.arm(pass, PASS_AGAIN_MS);
  };

  const update = () => {
    const { game, own } = readTable(table);
    const isMyTurn = game !== null && own.isMyTurn;
    const { turnKey } = table.clock;
    const isOver = isMyTurn && !game.matchTimeClock && table.state.getState().turnSeconds === 0;
    atZero.update(isOver ? turnKey : null, () => playForThePlayer(table));

    const isStuck =
      isMyTurn && !isDuoTable(game) && isDrawingOff(game) && ownLegalMoves(game, own).size === 0;
    const stuckTurn = isStuck ? `${game.roundNumber}:${game.turnCount}` : null;
    if (!isStuck) passAgain.cancel();
    whenStuck.update(stuckTurn, () => {
      sfx.buttonClick();
      pass();
    });
  };

  const stopFollowing = [useGameStore.subscribe(update), table.state.subscribe(update)];
  return () => {
    stopFollowing.forEach((stop) => stop());
    [atZero, whenStuck].forEach(({ stop }) => stop());
    passAgain.cancel();
  };
}
