import type { Service } from '../service';
import type { Connection } from './connection';

export function reactionEvents(connection: Connection, { matches }: Service): void {
  const { playerId } = connection;
  connection.on('game:emoji', ({ gameId, emoji }) => {
    const match = matches.find(gameId, playerId);
    if (match) matches.talk.say(match, playerId, emoji);
  });
  connection.on('game:tomato', ({ gameId, targetId }, answer) =>
    answer(matches.talk.throwTomato(matches.find(gameId, playerId), playerId, targetId)),
  );
}
