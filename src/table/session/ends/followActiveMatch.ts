import { useGameStore } from '../../../store/game.store';
import { getActiveMatchGameId, setActiveMatchGameId } from '../../../store/gameIdSignals';
import type { GameTable } from '../gameTable';

/** Names this game as the one being played, as long as it is. */
export function followActiveMatch({ gameId, state }: GameTable): () => void {
  let isNamed = false;
  const name = (isPlaying: boolean) => {
    if (isPlaying === isNamed) return;
    isNamed = isPlaying;
    if (isPlaying) setActiveMatchGameId(gameId);
    else if (getActiveMatchGameId() === gameId) setActiveMatchGameId(null);
  };
  const update = () => {
    const { currentGame, gameResult } = useGameStore.getState();
    const isLive = currentGame?.id === gameId && currentGame.status === 'playing';
    name(isLive && !gameResult && !state.getState().matchOverNoticeOpen);
  };
  const stops = [useGameStore.subscribe(update), state.subscribe(update)];
  return () => {
    stops.forEach((stop) => stop());
    name(false);
  };
}
