import { currentRouteName } from '../navigation/navigationRef';
import type { TournamentResultParams } from '../navigation/routes';
import { useGameStore } from '../store/game.store';
import { getActiveMatchGameId, subscribeActiveMatch } from '../store/gameIdSignals';
import { useTournamentStore } from '../store/tournament.store';
import { computeFinalUiDelayMs } from '../table/motion/roundPacing';
import { showTournamentResult } from './tournamentResult';

const endOfMatch = () =>
  new Promise<void>((resolve) => {
    if (getActiveMatchGameId() === null) return resolve();
    const stop = subscribeActiveMatch((gameId) => {
      if (gameId !== null) return;
      stop();
      resolve();
    });
  });

/** A match that is played goes on undisturbed, and the player sees how its last round ended. */
async function tableIsDone(): Promise<void> {
  if (currentRouteName() !== 'Game') return;
  await endOfMatch();
  const { roundBanner, serverOffsetMs } = useGameStore.getState();
  const leftMs = computeFinalUiDelayMs(roundBanner, Date.now(), serverOffsetMs);
  if (leftMs > 0) await new Promise((resolve) => setTimeout(resolve, leftMs));
}

/** The tournament is over for the player: the device forgets it, and shows how it went. */
export async function finishEnrolment(result: TournamentResultParams): Promise<void> {
  await useTournamentStore.getState().clearActiveTournament();
  await tableIsDone();
  showTournamentResult(result);
}
