import { create } from 'zustand';
import { onPlayerChange } from '../store/auth.store';
import type { LobbyRoom, RoomsLoadState, ServerRoom } from './lobbyRooms';
import type { LobbySection } from './model/sections';
import { FIRST_GAME_CONFIG, type GameConfig } from './rooms/gameConfig';

/** The stake that the player is asked to confirm. */
export interface StakeConfirmation {
  room: LobbyRoom;
  section: LobbySection;
  /** Only in "Solo 2P". */
  allowPieceDraw?: boolean;
  /** Of the waiting player whom this one wants to meet. */
  cardSearchId?: string;
}

/** What stands between a player and the four-seat tables, and what follows once the position may be read. */
interface LocationPrompt {
  variant: 'retry' | 'blocked';
  then: () => void;
}

interface LobbyState {
  config: GameConfig;
  /** The modes that the server had when the player was last here: it may have others by now. */
  lastModes: readonly string[];
  /** The server has been asked for its configuration, be it in vain. */
  hasConfig: boolean;
  rooms: readonly ServerRoom[];
  roomsState: RoomsLoadState;
  section: LobbySection;
  /** The player's own choice stands until the next press on "Início". */
  choseSection: boolean;
  allowPieceDraw: boolean;
  /** The room whose gates are being passed. */
  selectingRoomId: string | null;
  confirmation: StakeConfirmation | null;
  /** What goes on once the e-mail of free play is confirmed; the dialog may be closed meanwhile. */
  afterEmail: (() => void) | null;
  asksForEmail: boolean;
  locationPrompt: LocationPrompt | null;
  /** Rises whenever the consent has to be asked for anew. */
  consentRequests: number;
}

/** What the lobby knows of a player who has just come. */
const NEWCOMER = {
  section: '1v1',
  choseSection: false,
  allowPieceDraw: false,
  selectingRoomId: null,
  confirmation: null,
  afterEmail: null,
  asksForEmail: false,
  locationPrompt: null,
} as const satisfies Partial<LobbyState>;

/** One lobby for the whole app: whoever comes back from a table finds it as it was left. */
export const useLobbyStore = create<LobbyState>(() => ({
  ...NEWCOMER,
  config: FIRST_GAME_CONFIG,
  lastModes: ['INDIVIDUAL_1V1', 'DOUBLES_SOLO'],
  hasConfig: false,
  rooms: [],
  roomsState: 'pending',
  consentRequests: 0,
}));

onPlayerChange(() => useLobbyStore.setState(NEWCOMER));

/** Without their prizes the rooms are not there yet. */
export const shownRoomsState = ({ roomsState, hasConfig }: LobbyState): RoomsLoadState =>
  roomsState === 'ok' && !hasConfig ? 'pending' : roomsState;

export const { getState: lobby, setState: setLobby } = useLobbyStore;
