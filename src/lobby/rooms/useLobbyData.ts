import { useEffect } from 'react';
import { api } from '../../services/api';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { requestDeadline } from '../../services/requestDeadline';
import { keepIfSame } from '../../utils/keepIfSame';
import { asRecord } from '../../utils/readFields';
import { lobby, setLobby } from '../lobby.store';
import { applyRoomsStatePatch, readServerRooms } from '../lobbyRooms';
import { sectionAmong } from '../model/sections';
import { readGameConfig } from './gameConfig';
import { recallModes, rememberModes } from './lastModes';

const RELOAD_MS = 60_000;
const DEADLINE_MS = 15_000;

// The lobby is loaded before it is drawn.
void recallModes();

let loading: AbortController | null = null;

const ask = (path: string, { signal: outer }: AbortController, tellsOwnErrors: boolean) =>
  requestDeadline((signal) => api.get(path, { signal, tellsOwnErrors }), DEADLINE_MS, outer);

async function loadConfig(load: AbortController): Promise<void> {
  const reply = await ask('/game/config', load, true).catch(() => null);
  if (load.signal.aborted) return;
  const { config: held, hasConfig, lastModes, section } = lobby();
  // Without an answer the modes of the last time are the best guess.
  const guess = hasConfig ? held : readGameConfig({ enabledModes: lastModes }, held);
  const config = reply ? keepIfSame(held, readGameConfig(reply.data, held)) : guess;
  if (config !== held) rememberModes(config.enabledModes);
  // Without an answer the rooms show all the same, at the prizes that counted last.
  setLobby({ hasConfig: true, config, section: sectionAmong(config.enabledModes, section) });
}

async function loadRooms(load: AbortController): Promise<void> {
  try {
    const isFirst = lobby().roomsState !== 'ok';
    const { data } = await ask('/game/rooms?include=closed', load, isFirst);
    if (load.signal.aborted) return;
    const rooms = readServerRooms(asRecord(data).rooms);
    setLobby({ rooms: keepIfSame(lobby().rooms, rooms), roomsState: 'ok' });
  } catch {
    // What was loaded before stays.
    if (!load.signal.aborted && lobby().roomsState === 'pending') setLobby({ roomsState: 'error' });
  }
}

async function loadLobbyData(): Promise<void> {
  if (loading) return;
  const load = new AbortController();
  loading = load;
  await Promise.all([loadConfig(load), loadRooms(load)]);
  if (loading === load) loading = null;
}

function stopLoading(): void {
  loading?.abort();
  loading = null;
}

export function retryLobbyData(): void {
  stopLoading();
  setLobby({ roomsState: 'pending' });
  void loadLobbyData();
}

function patchRooms(payload: ReturnType<typeof asRecord>): void {
  const { rooms, roomsState } = lobby();
  if (roomsState === 'ok') setLobby({ rooms: applyRoomsStatePatch(rooms, readServerRooms(payload.rooms)) });
  if (!loading) return;
  // The list that is on its way may be older than this.
  stopLoading();
  void loadLobbyData();
}

/** Keeps the rooms and their prizes up to date while the lobby is on screen. */
export function useLobbyData(isFocused: boolean): void {
  useEffect(() => {
    if (!isFocused) return undefined;
    void loadLobbyData();
    const timer = setInterval(() => void loadLobbyData(), RELOAD_MS);
    const stopFollowing = observeSocketEvents({
      'rooms:state': patchRooms,
      connect: () => {
        if (lobby().roomsState === 'error') void loadLobbyData();
      },
    });
    return () => {
      clearInterval(timer);
      stopFollowing();
      stopLoading();
    };
  }, [isFocused]);
}
