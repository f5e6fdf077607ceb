import { nameOfUser } from '../../rules/nameOfUser';
import type { GamePlayer } from '../../rules/types';
import type { GameTableState } from '../../session/gameTable.store';

export const TABLE_STATE_ERROR = 'Erro da mesa. Não foi possível atualizar a partida.';

export interface ConnectionBanner {
  /** Of the viewer's own connection, or of an opponent's. */
  isOwn: boolean;
  /** Begins the sentence; a long one is cut short. */
  name?: string;
  /** Ends where the time left follows. */
  text: string;
  /** Epoch ms at which the match goes on without the player. */
  deadline?: number;
  link?: 'rebuild' | 'reconnect';
}

type Connection = Pick<
  GameTableState,
  'tableStateError' | 'connectionLost' | 'ownDisconnectDeadline' | 'opponentDisconnectDeadlines'
> & { isReconnectingLong: boolean };

/** They share one place: the most important one takes it, then the latest. */
export function connectionBanner(
  connection: Connection,
  players: readonly GamePlayer[],
  isFfa: boolean,
): ConnectionBanner | null {
  const { isReconnectingLong, ownDisconnectDeadline, opponentDisconnectDeadlines } = connection;
  if (connection.tableStateError) return { isOwn: true, text: TABLE_STATE_ERROR, link: 'rebuild' };

  if (connection.connectionLost || isReconnectingLong) {
    const link = isReconnectingLong ? 'reconnect' : undefined;
    if (ownDisconnectDeadline === null) return { isOwn: true, text: 'Reconectando...', link };
    const threat = isFfa ? 'Você sai da partida em ' : 'Você perde a partida em ';
    return { isOwn: true, text: `Reconectando... ${threat}`, deadline: ownDisconnectDeadline, link };
  }

  const latest = Object.entries(opponentDisconnectDeadlines).at(-1);
  if (!latest) return null;
  const [userId, deadline] = latest;
  const name = nameOfUser(players, userId, 'Adversário');
  const outcome = isFfa ? 'sai da partida em ' : 'derrota por W.O. em ';
  return { isOwn: false, name, text: ` desconectado — ${outcome}`, deadline };
}
