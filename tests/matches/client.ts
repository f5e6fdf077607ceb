import { seededRandom } from '../../backend/seededRandom';
import { openAuthSession } from '../../src/accounts/signIn/authSession';
import { api } from '../../src/services/api';
import { setMatchTransportLocked } from '../../src/services/endpoints';
import { connectServices } from '../../src/shell/connectServices';
import { useGameStore } from '../../src/store/game.store';
import { setOpenTableGameId } from '../../src/store/gameIdSignals';
import { useSettingsStore } from '../../src/store/settings.store';
import type { AuthSession } from '../../src/store/userRecord';
import { doLeave, exitToLobby } from '../../src/table/session/ends/leaveTable';
import { createGameTable } from '../../src/table/session/gameTable';
import { runTable } from '../../src/table/session/join/runTable';
import { tableText, turnText, type News, type Order } from './messages';
import { sitAtTable } from './sitAtTable';

/** Whoever has asked for it may have hung up a moment ago, which is no fault. */
const tell = (news: News) => process.send?.(news, undefined, undefined, () => undefined);

let goHome: () => void;

/** What the route "Game" does, without its screen. */
function play({ gameId, seed, givesUpAfter }: Extract<Order, { play: unknown }>['play']): void {
  let sights = 0;
  const table = createGameTable({
    gameId,
    route: {
      onRetryTable: () => undefined,
      onStateRecovery: () => undefined,
      onStateApplied: () => {
        const { currentGame } = useGameStore.getState();
        if (!currentGame) return;
        const isPlaying = currentGame.currentPlayerIndex >= 0;
        const { turnEndsAt } = table.state.getState();
        const turn = turnText(currentGame);
        tell({ saw: { turn, table: tableText(currentGame), turnEndsAt: isPlaying ? turnEndsAt : null } });
        sights += 1;
        if (sights === givesUpAfter) setImmediate(doLeave, table);
      },
      leave: () => undefined,
    },
  });
  table.state.subscribe(({ error, resultOpen }, before) => {
    if (error && error !== before.error) tell({ read: error.text });
    const { gameResult } = useGameStore.getState();
    if (resultOpen && !before.resultOpen && gameResult)
      tell({ result: { status: gameResult.status, winnerTeam: gameResult.winnerTeam } });
  });

  setMatchTransportLocked(true);
  setOpenTableGameId(gameId);
  const close = runTable(table);
  const standUp = sitAtTable(table, seededRandom(seed), (played) => tell({ played }));
  goHome = () => {
    standUp();
    exitToLobby(table);
    close();
    setMatchTransportLocked(false);
    setOpenTableGameId(null);
  };
}

async function obey(order: Order): Promise<void> {
  if ('play' in order) return play(order.play);
  if ('goHome' in order) goHome();
  else openAuthSession((await api.post<AuthSession>('/auth/login', order.signIn)).data);
  tell({ isReady: true });
}

connectServices();
useSettingsStore.setState({ soundOn: false });
process.on('message', (order: Order) => void obey(order));
process.on('disconnect', () => process.exit());
