import { createStore } from 'zustand/vanilla';
import { currentRouteName, openRoute } from '../../navigation/navigationRef';
import { fetchActiveGame, subscribeActiveGamePoll, type ActiveGame } from '../../services/activeGamePoll';
import { isOnGameScreenFor } from '../../services/activeGameRules';
import { api, apiPathSegment } from '../../services/api';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { requestDeadline } from '../../services/requestDeadline';
import { useMatchReadyUiStore } from '../../store/matchReadyUi.store';
import { useTournamentStore } from '../../store/tournament.store';
import { noteTournamentTable } from '../../store/tournamentTable';
import { sfx } from '../../theme/sound/sfx';
import { asRecord, asText, asFinite } from '../../utils/readFields';
import { hasStarted } from '../enrolment/tournamentBarPhase';
import { shouldActivePollNavigateToGame } from './shouldActivePollNavigateToGame';
import { tableToast } from './tableToast';
import { useOpenCallStore } from '../openCall.store';
import { fetchTournamentBracket, fetchTournamentMyResult } from '../tournamentRequests';
import { buildTournamentResultParams, showTournamentResult } from '../tournamentResult';
import { callOfGame, deadlineOf, readCallDetails, type MatchCall } from './matchCall';

interface MatchCallsState {
  /** The table that waits for the player. */
  call: MatchCall | null;
  /** The time is up, and nobody knows yet what became of the table: why the player has to wait. */
  trouble: string | null;
}

/** The call does not wait longer for who the opponent is. */
const DETAILS_LIMIT_MS = 2000;
const ASK_AGAIN_MS = 1000;

const NOTHING: MatchCallsState = { call: null, trouble: null };

/** The splash leads there by itself. */
const openTable = (gameId: string) => {
  if (gameId && !isOnGameScreenFor(gameId) && currentRouteName() !== 'Splash') openRoute('Game', { gameId });
};

/** Calls one player to the tables of their tournaments, from `follow` on. */
export function createMatchCalls(playerId: string) {
  const store = createStore<MatchCallsState>(() => NOTHING);
  let isFollowed = false;
  let isResolving = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** Counts what opens and closes a call: details that come late open none again. */
  let turn = 0;

  const close = () => {
    turn += 1;
    store.setState(NOTHING);
    tableToast.dismiss();
  };

  const enter = (gameId: string) => {
    close();
    openTable(gameId);
  };

  /** Without an answer the call stands with what is known. */
  async function enrichFromBracket(call: MatchCall): Promise<MatchCall> {
    const ask = () => fetchTournamentBracket(call.tournamentId);
    const bracket = await requestDeadline(ask, DETAILS_LIMIT_MS).catch(() => null);
    const { call: before } = store.getState();
    const known = before?.gameId === call.gameId ? before : null;
    const details = bracket && readCallDetails(bracket, call.gameId, playerId);
    const isConfirmed = Boolean(known?.isConfirmed || details?.isConfirmed);
    return { ...known, ...call, ...details, isConfirmed };
  }

  async function open(fresh: MatchCall): Promise<void> {
    noteTournamentTable(fresh.gameId, fresh.tournamentId);
    turn += 1;
    const ownTurn = turn;
    const call = await enrichFromBracket(fresh);
    if (isFollowed && turn === ownTurn) store.setState({ call, trouble: null });
  }

  /** An answer that was on its way when the table was laid knows nothing of it, so it takes two to end a call. */
  async function closeIfGone(call: MatchCall): Promise<void> {
    const { game } = await fetchActiveGame();
    if (game?.id !== call.gameId && store.getState().call?.gameId === call.gameId) close();
  }

  /** The server names the game that is played. A call that came while the line was down, or before a restart, is none. */
  async function findMissedCall(): Promise<void> {
    const { activeTournament } = useTournamentStore.getState();
    if (!activeTournament || !hasStarted(activeTournament) || store.getState().call) return;
    const { tournamentId } = activeTournament;
    const bracket = await fetchTournamentBracket(tournamentId);
    const table = bracket?.games.find(
      ({ acceptDeadlineAt, players }) =>
        acceptDeadlineAt !== undefined && players.some(({ userId }) => userId === playerId),
    );
    if (!table || !isFollowed || store.getState().call) return;
    const { acceptDeadlineAt: deadlineAt, id: gameId, round } = table;
    await open({ gameId, tournamentId, round, deadlineAt });
  }

  function onActiveGame(game: ActiveGame | null): void {
    const waiting = callOfGame(game);
    if (waiting) return void open(waiting);
    if (game?.status === 'PLAYING') {
      // Who plays elsewhere stays there until they go themselves.
      if (!game.tournamentId) return void findMissedCall().catch(() => undefined);
      noteTournamentTable(game.id, game.tournamentId);
      close();
      if (shouldActivePollNavigateToGame(game)) openTable(game.id);
      return;
    }
    const { call } = store.getState();
    if (call && game?.id !== call.gameId && deadlineOf(call) > Date.now())
      void closeIfGone(call).catch(() => undefined);
  }

  async function askWhatBecameOf({ gameId, tournamentId }: MatchCall): Promise<void> {
    const [{ game }, result] = await Promise.all([fetchActiveGame(), fetchTournamentMyResult(tournamentId)]);
    if (!isFollowed) return;
    const waiting = callOfGame(game);
    if (game?.id === gameId && game.status === 'PLAYING') enter(gameId);
    else if (result.champion || result.eliminated) {
      close();
      showTournamentResult(buildTournamentResultParams(tournamentId, result));
    } else if (waiting?.tournamentId === tournamentId)
      store.setState(({ call }) => ({ call: { ...call, ...waiting }, trouble: null }));
    else store.setState({ trouble: 'Consultando resultado… Aguarde ou abra a sala de espera.' });
  }

  async function resolveExpiredDeadline(): Promise<void> {
    const { call } = store.getState();
    if (!call || isResolving) return;
    isResolving = true;
    await askWhatBecameOf(call).catch(() => {
      if (isFollowed)
        store.setState({ trouble: 'Não foi possível atualizar agora. Abra a sala de espera do torneio.' });
    });
    isResolving = false;
    if (isFollowed) watchDeadline(ASK_AGAIN_MS);
  }

  /** Until then nothing else may come over the screens; from then on the server is asked until it knows. */
  function watchDeadline(restMs = 0): void {
    clearTimeout(timer);
    const { call } = store.getState();
    const deadline = call ? deadlineOf(call) : NaN;
    const leftMs = deadline - Date.now();
    useMatchReadyUiStore.getState().setBlocksOverlays(leftMs > 0);
    useOpenCallStore.setState({
      call: call && leftMs > 0 ? { gameId: call.gameId, deadline, accept } : null,
    });
    if (leftMs > 0) timer = setTimeout(watchDeadline, leftMs);
    else if (leftMs <= 0) timer = setTimeout(() => void resolveExpiredDeadline(), restMs);
  }

  async function accept(): Promise<boolean> {
    const { call } = store.getState();
    if (!call) return false;
    try {
      const { data } = await api.post(`/game/${apiPathSegment(call.gameId)}/tournament-accept`);
      const { deadlineAt = call.deadlineAt, error, status } = asRecord(data);
      if (!isFollowed) return false;
      if (status === 'ready' || status === 'PLAYING') {
        enter(call.gameId);
        return true;
      }
      if (status === 'waiting_opponent' && store.getState().call?.gameId === call.gameId) {
        const answered = { ...call, isConfirmed: true, deadlineAt: asText(deadlineAt) };
        store.setState({ call: answered });
        // The player is one more of those who come.
        void open(answered);
        return true;
      }
      if (error === 'RESOLVED') await resolveExpiredDeadline();
    } catch {
      await resolveExpiredDeadline();
    }
    return false;
  }

  function follow(): () => void {
    isFollowed = true;
    const stops = [
      store.subscribe((now, before) => {
        if (now.call !== before.call) watchDeadline();
      }),
      observeSocketEvents({
        'tournament:match_ready': ({ deadlineAt, gameId, round, tournamentId, tournamentName }) => {
          sfx.score();
          void open({
            gameId: String(gameId ?? ''),
            tournamentId: String(tournamentId ?? ''),
            tournamentName: asText(tournamentName),
            round: asFinite(round),
            deadlineAt: asText(deadlineAt),
          });
        },
        'tournament:match_begin': ({ gameId, tournamentId }) => {
          const begun = String(gameId ?? '');
          const { activeTournament } = useTournamentStore.getState();
          // The call may not have been heard.
          noteTournamentTable(begun, asText(tournamentId) ?? activeTournament?.tournamentId);
          enter(begun);
        },
        // There may be nobody left to play against.
        'tournament:opponent_withdrew': () => {
          const { call } = store.getState();
          if (call) void closeIfGone(call).catch(() => undefined);
        },
        'tournament:eliminated': close,
        'tournament:wo': close,
      }),
      subscribeActiveGamePoll(({ game }) => onActiveGame(game)),
    ];
    return () => {
      isFollowed = false;
      stops.forEach((stop) => stop());
      close();
      clearTimeout(timer);
      useMatchReadyUiStore.getState().setBlocksOverlays(false);
      useOpenCallStore.setState({ call: null });
    };
  }

  return { store, close, accept, follow };
}
