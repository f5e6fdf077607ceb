import { useEffect, useId, useState } from 'react';
import { useStore } from 'zustand';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { useFocusedRoute } from '../../frame/useFocusedRoute';
import { openRoute } from '../../navigation/navigationRef';
import { routesWith } from '../../navigation/routeFacts';
import { resumingPlayerId } from '../../services/activeGameRules';
import { useAuthStore } from '../../store/auth.store';
import { useIsMatchOn } from '../../store/useIsMatchOn';
import { useTournamentStore, waitingRoomParams } from '../../store/tournament.store';
import { useTopmostDialog } from '../../theme/dialogs/openDialogs';
import { useLastShown } from '../../theme/dialogs/useLastShown';
import { useIsThere } from '../../theme/motion/Leaving';
import { CallLayer } from './CallLayer';
import { DeadlineNotice } from './DeadlineNotice';
import { MatchCallCard } from './MatchCallCard';
import { deadlineOf, type MatchCall } from './matchCall';
import { createMatchCalls } from './matchCalls';
import { tableToast } from './tableToast';

function openWaitingRoom({ tournamentId }: MatchCall): void {
  const { activeTournament } = useTournamentStore.getState();
  openRoute('TournamentWaiting', waitingRoomParams(tournamentId, activeTournament));
}

/** A call covers neither a table that is played nor the one that it leads to. */
function useMayCover(call: MatchCall | null): boolean {
  const route = useFocusedRoute();
  const isPlaying = useIsMatchOn();
  if (!call || !route || routesWith('noCall').includes(route.name)) return false;
  if (route.name !== 'Game') return true;
  return !isPlaying && (route.params as { gameId?: string } | undefined)?.gameId !== call.gameId;
}

const STEPPING_ASIDE_MS = 300;

/** An open dialog stays, for the player may be paying, and covers the call. Until it closes, a toast tells of it. */
function useCallOverDialogs(call: MatchCall | null): void {
  const isCovered = useTopmostDialog() !== undefined;
  const { deadlineAt, isConfirmed = false } = call ?? {};
  useEffect(() => {
    if (!isCovered || !deadlineAt || isConfirmed) return undefined;
    // The result of a match steps aside by itself, a moment later.
    const timer = setTimeout(() => {
      const leftMs = deadlineOf({ deadlineAt }) - Date.now();
      if (leftMs > 0) tableToast.underDialog(leftMs);
    }, STEPPING_ASIDE_MS);
    return () => {
      clearTimeout(timer);
      tableToast.dismiss();
    };
  }, [isCovered, deadlineAt, isConfirmed]);
}

/** A match that is played shows the call itself, where a toast would lie over it. */
function useNoToastAtTable(call: MatchCall | null): void {
  const isPlaying = useIsMatchOn();
  const gameId = call?.gameId;
  useEffect(() => {
    if (isPlaying && gameId) tableToast.dismiss();
  }, [isPlaying, gameId]);
}

/** Calls the player to the tables of their tournaments, whatever screen is open. */
export function GlobalMatchReady({ playerId }: { playerId: string }) {
  const [calls] = useState(() => createMatchCalls(playerId));
  const mayPlay = useAuthStore(({ user }) => resumingPlayerId(user) !== null);
  useEffect(() => (mayPlay ? calls.follow() : undefined), [calls, mayPlay]);

  const { call, trouble } = useStore(calls.store);
  const isHere = useMayCover(call);
  useCallOverDialogs(isHere ? call : null);
  useNoToastAtTable(call);
  const isThere = useIsThere(isHere);
  const shown = useLastShown(call);
  const titleId = useId();
  const { isBusy, run } = useSingleRequest();
  if (!isThere || !shown) return null;

  return (
    <CallLayer isHere={isHere} subject={`${shown.gameId} ${trouble}`} titleId={titleId}>
      {trouble ? (
        <DeadlineNotice
          text={trouble}
          titleId={titleId}
          onOpenWaitingRoom={() => {
            openWaitingRoom(shown);
            calls.close();
          }}
        />
      ) : (
        <MatchCallCard
          call={shown}
          titleId={titleId}
          isBusy={isBusy}
          onEnter={() => void run(async () => void (await calls.accept()))}
        />
      )}
    </CallLayer>
  );
}
