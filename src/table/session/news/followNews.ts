import { useGameStore } from '../../../store/game.store';
import { useOpenCallStore } from '../../../tournaments/openCall.store';
import { guardTableCallback } from '../tableGuards';
import type { GameTable } from '../gameTable';
import { readOwnUserId } from '../ownSeat';
import { showPass } from '../reactions/reactions';
import { createTimerSlot } from '../timerSlot';
import { roundNews, tableNews } from './tableNews';
import { turnsBetween } from './turnsBetween';

/** Long enough to be noticed by a screen reader, which then reads it to the end. */
const NOTICED_MS = 1000;

/** Says one thing after the other. What comes too soon is said together, a moment later. */
function createSpeaker({ state }: GameTable) {
  const pause = createTimerSlot();
  let waiting: string[] = [];
  let isPausing = false;
  const speak = () => {
    isPausing = waiting.length > 0;
    if (!isPausing) return;
    const text = waiting.join(' ');
    waiting = [];
    state.setState(({ news }) => ({ news: { id: (news?.id ?? 0) + 1, text } }));
    pause.arm(speak, NOTICED_MS);
  };
  return {
    say(text: string) {
      if (text) waiting.push(text);
      if (!isPausing) speak();
    },
    stop: pause.cancel,
  };
}

/** Tells what happens at the table: in words, and at the seat of who passes. */
export function followNews(table: GameTable): () => void {
  const speaker = createSpeaker(table);
  const stopCalls = useOpenCallStore.subscribe(({ call }, before) => {
    const isNew = call !== null && call.gameId !== before.call?.gameId;
    if (isNew && call.gameId !== table.gameId) speaker.say('Sua mesa do torneio está pronta.');
  });
  const unsubscribe = useGameStore.subscribe(
    guardTableCallback(
      'socket',
      ({ currentGame, roundBanner }, before) => {
        if (currentGame?.id !== table.gameId) return;
        const ownUserId = readOwnUserId();
        if (currentGame !== before.currentGame) {
          speaker.say(tableNews(before.currentGame, currentGame, ownUserId));
          for (const { player, played } of turnsBetween(before.currentGame, currentGame))
            if (!played) showPass(table, player);
        }
        if (roundBanner && roundBanner !== before.roundBanner)
          speaker.say(roundNews(roundBanner, currentGame.players, ownUserId));
      },
      table.gameId,
    ),
  );
  return () => {
    unsubscribe();
    stopCalls();
    speaker.stop();
  };
}
