import { probeMatchConnection } from '../../../services/realtime/socketLiveness';
import type { AppSocket } from '../../../services/socket';
import { asRecord } from '../../../utils/readFields';
import { guardTableCallback } from '../tableGuards';
import { onAgreementClear, onAgreementOffer } from '../agreement/agreementEvents';
import { onEnded } from '../ends/onEnded';
import { onRoundEnded } from '../ends/onRoundEnded';
import type { GameTable } from '../gameTable';
import { onGameState } from '../snapshots/onGameState';
import { onDisconnect, onStateFailure } from './connectionEvents';
import {
  onMatchCancelled,
  onQueueJoinedAfterNoShow,
  onQueuePresenceHint,
  onWaitingForPlayers,
} from './entryEvents';
import { onGameError } from './onGameError';
import { rejoin } from './rejoin';
import {
  onAfkWarning,
  onAutoPass,
  onBotSubstitution,
  onEmoji,
  onPlayerDisconnected,
  onPlayerForfeited,
  onPlayerReconnected,
  onTimeout,
  onTomato,
} from './seatEvents';

type Handler = (table: GameTable, payload: Partial<Record<string, unknown>>) => void;

const HANDLERS: Record<string, Handler> = {
  'game:state': onGameState,
  'game:ended': onEnded,
  'game:round_ended': onRoundEnded,
  'game:waiting_for_players': onWaitingForPlayers,
  'match:cancelled': onMatchCancelled,
  'queue:joined': onQueueJoinedAfterNoShow,
  'queue:error': onQueuePresenceHint,
  'game:error': onGameError,
  'game:timeout': onTimeout,
  'game:player_disconnected': onPlayerDisconnected,
  'game:player_reconnected': onPlayerReconnected,
  'game:bot_substitution': onBotSubstitution,
  'game:player_forfeited': onPlayerForfeited,
  'game:afk_warning': onAfkWarning,
  'game:auto_pass': onAutoPass,
  'agreement:offer': onAgreementOffer,
  'agreement:clear': onAgreementClear,
  'game:emoji': onEmoji,
  'game:tomato': onTomato,
};

/** Binds all that the server says about a table to this connection. Returns what unbinds it. */
export function bindTableEvents(table: GameTable, socket: AppSocket): () => void {
  const failures: Record<string, () => void> = {
    'game:state': guardTableCallback('socket', () => onStateFailure(table), table.gameId),
    connect: probeMatchConnection,
  };
  const handlers: Record<string, Handler> = {
    ...HANDLERS,
    disconnect: onDisconnect,
    connect: () => rejoin(table, socket, 'connect'),
  };
  const listeners = Object.entries(handlers).map(([event, handle]) => {
    const hear = guardTableCallback(
      'socket',
      (payload: unknown) => handle(table, asRecord(payload)),
      table.gameId,
      failures[event],
    );
    socket.on(event, hear);
    return () => socket.off(event, hear);
  });
  return () => listeners.forEach((unbind) => unbind());
}
