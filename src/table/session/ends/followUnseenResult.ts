import { forgetMatch, rememberMatch } from '../../../store/unseenMatch';
import type { GameTable } from '../gameTable';
import { isOutcomeTold } from './leaveTable';

/** However the match ends, the player hears of it: a start of the app leads back here until they have. */
export function followUnseenResult(table: GameTable): () => void {
  void rememberMatch(table.gameId);
  let isUnseen = true;
  const forget = () => {
    if (isUnseen) void forgetMatch();
    isUnseen = false;
  };
  const unsubscribe = table.state.subscribe(() => {
    if (isOutcomeTold(table)) forget();
  });
  return () => {
    unsubscribe();
    forget();
  };
}
