import { iso } from '../calendar';
import type { Match } from './match';

/** The event for who comes to a table without play: how long it waits for the others, or that it never began. */
export function entryNews(match: Match): [event: string, payload: object] {
  const { id: gameId, stage, entryWait, owner } = match;
  if (stage === 'over' || !entryWait)
    return ['match:cancelled', { gameId, reason: 'entry_no_show', refunded: owner.callMs === undefined }];
  return ['game:waiting_for_players', { gameId, deadlineAt: iso(entryWait.deadlineAt) }];
}
