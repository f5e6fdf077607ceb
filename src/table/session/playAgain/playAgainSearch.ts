import { emitQueueJoin } from '../../../lobby/queueProtocol';
import { ROOMS_LOCKED_CODE, useRoomsLockStore } from '../../../lobby/roomsLock.store';
import { openRoute } from '../../../navigation/navigationRef';
import { navigateToGameFromUserPrompt } from '../../../services/activeGameNavigation';
import { fetchActiveGame } from '../../../services/activeGamePoll';
import { isEnterableLiveTable } from '../../../services/activeGameRules';
import { observeSocket, type AppSocket } from '../../../services/socket';
import { useGameStore } from '../../../store/game.store';
import { asRecord, asText } from '../../../utils/readFields';
import { guardTableCallback } from '../tableGuards';
import type { GameTable } from '../gameTable';
import { showTableError } from '../tableMessages';
import { tellUntilHeard } from '../tellUntilHeard';

export const SEARCH_FAILED_MESSAGE = 'Falha ao procurar nova partida';

type Payload = ReturnType<typeof asRecord>;

/** Whatever ends a search without a game takes the player out of the queue. */
export function endSearch({ playAgain, state }: GameTable): void {
  const { attempt } = playAgain;
  if (!attempt) return;
  playAgain.attempt = null;
  state.setState({ isSearching: false });
  if (!attempt.isSent) return;
  tellUntilHeard('queue:leave');
  useGameStore.getState().setQueueStatus('idle');
}

function joinQueue({ playAgain }: GameTable, socket: AppSocket): void {
  const { attempt } = playAgain;
  if (attempt?.request && emitQueueJoin(socket, attempt.request)) attempt.isSent = true;
}

/** A game is found once, though the news may come twice, and even after a cancel that was too late. */
function enterGame(table: GameTable, gameId: string | undefined): void {
  const { playAgain } = table;
  if (!gameId || gameId === table.gameId || !playAgain.stopFollowing) return;
  playAgain.attempt = null;
  stopFollowingQueue(table);
  navigateToGameFromUserPrompt(gameId);
}

/** What was said last may have been lost with the connection before: a request, or the news of a game. */
async function catchUp(table: GameTable, socket: AppSocket): Promise<void> {
  const answer = await fetchActiveGame().catch(() => null);
  const game = answer?.game;
  if (game && isEnterableLiveTable(game)) enterGame(table, game.id);
  else joinQueue(table, socket);
}

function onJoined({ playAgain }: GameTable): void {
  const request = playAgain.attempt?.request;
  if (!request) return;
  const { mode, betAmount, allowPieceDraw } = request;
  useGameStore.setState({ lastQueue: { mode, betAmount, allowPieceDraw }, queueStatus: 'queuing' });
}

function onRefused(table: GameTable, { code, message }: Payload, socket: AppSocket): void {
  if (!table.playAgain.attempt?.request) return;
  endSearch(table);
  // The player may sit at a table already, and not know.
  void catchUp(table, socket);
  if (code === ROOMS_LOCKED_CODE) useRoomsLockStore.getState().markRoomsLocked();
  if (code === 'EMAIL_VERIFICATION_REQUIRED') table.state.setState({ emailGateOpen: true });
  else if (code === 'NICKNAME_CHANGE_REQUIRED') {
    // The result would lie over the screen.
    table.state.setState({ viewingBoard: true });
    openRoute('NicknameChange');
  } else showTableError(table, asText(message) ?? SEARCH_FAILED_MESSAGE);
}

const HANDLERS: Record<string, (table: GameTable, payload: Payload, socket: AppSocket) => void> = {
  'game:found': (table, { gameId }) => enterGame(table, asText(gameId)),
  'queue:error': onRefused,
  'queue:expired': (table, { message }, socket) => onRefused(table, { message }, socket),
  'queue:joined': onJoined,
  connect: (table, _payload, socket) => void catchUp(table, socket),
};

const followQueue = (table: GameTable) =>
  observeSocket((socket) => {
    const listeners = Object.entries(HANDLERS).map(([event, handle]) => {
      const hear = (payload: unknown) => handle(table, asRecord(payload), socket);
      return [event, guardTableCallback('socket', hear, table.gameId)] as const;
    });
    listeners.forEach(([event, hear]) => socket.on(event, hear));
    return () => listeners.forEach(([event, hear]) => socket.off(event, hear));
  });

/** Queues for what the attempt asks for. From then on the table hears of the queue until it is closed. */
export function startPlayAgainSearch(table: GameTable, socket: AppSocket): void {
  table.playAgain.stopFollowing ??= followQueue(table);
  joinQueue(table, socket);
}

export function stopFollowingQueue({ playAgain }: GameTable): void {
  playAgain.stopFollowing?.();
  playAgain.stopFollowing = null;
}
