import { useGameStore } from '../../../store/game.store';
import { stopTurnClock } from '../clock/turnClock';
import { forgetGameSignals } from '../ends/forgetGameSignals';
import type { GameTable } from '../gameTable';
import { releaseMove } from '../moves/releaseMove';
import { keepTableError, showTableError } from '../tableMessages';
import { presentTiles } from '../tilePresentation';

const GAME_GONE_MESSAGES: readonly unknown[] = ['Game not active', 'Game not found'];
/** Only soon after a join do these words tell that the match is over. */
const JUST_JOINED_MS = 15_000;

function isMatchGone({ link }: GameTable, message: unknown): boolean {
  const isKnown = useGameStore.getState().gameResult !== null;
  return GAME_GONE_MESSAGES.includes(message) && (isKnown || Date.now() - link.lastJoinAt < JUST_JOINED_MS);
}

function closeFinishedTable(table: GameTable): void {
  const { link, state } = table;
  const { gameResult, currentGame } = useGameStore.getState();
  stopTurnClock(table);
  link.joinTimer.cancel();
  link.disconnectTimer.cancel();
  link.fullSync?.clearWatch();
  forgetGameSignals(table.gameId);
  state.setState({
    awaitingState: false,
    tableStateError: false,
    connectionLost: false,
    ownDisconnectDeadline: null,
    matchOverNoticeOpen: !gameResult && currentGame !== null,
  });
  if (!gameResult && !currentGame) keepTableError(table, 'Esta partida já terminou.');
}

type GameError = Partial<Record<'gameId' | 'message' | 'code', unknown>>;

export function onGameError(table: GameTable, { gameId, message, code }: GameError): void {
  if (gameId !== undefined && gameId !== table.gameId) return;
  presentTiles(table, (plays) => plays.rejectPending());
  releaseMove(table);
  if (code === 'FFA_FORFEITED') table.state.setState({ ffaLeftNoticeOpen: true });
  else if (code === 'MATCH_BUSY_RETRY') return;
  else if (isMatchGone(table, message)) closeFinishedTable(table);
  else showTableError(table, typeof message === 'string' ? message : null);
}
