import type { GameTable } from '../gameTable';

/** Now, if the result of the match is open already. */
export function onResultOpened({ state }: GameTable, act: () => void): () => void {
  if (state.getState().resultOpen) act();
  return state.subscribe(({ resultOpen }, before) => {
    if (resultOpen && !before.resultOpen) act();
  });
}
