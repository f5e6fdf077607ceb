import {
  createContext,
  useContext,
  useDeferredValue,
  useEffect,
  useMemo,
  useState,
  type ComponentType,
  type ReactNode,
} from 'react';
import { useAuthStore } from '../../store/auth.store';
import { duoTableLayoutForViewer, type DuoTableLayout } from '../rules/duoSeats';
import type { LegalMoves } from '../rules/legalPlays';
import { isDrawingOff, isDuoTable, isFfaTable, isFourPlayerTable } from '../rules/tableMode';
import type { GamePlayer, GameState } from '../rules/types';
import { useGameTable } from '../session/GameTableProvider';
import { ownLegalMoves, resolveOwnSeat, type OwnSeat } from '../session/ownSeat';
import { tableTimeout } from '../session/tableGuards';

/** The table as it stands, worked out once for all views of one state. */
export interface TableNow {
  game: GameState;
  own: OwnSeat;
  /** Of the hand that is to play now. */
  legalMoves: LegalMoves;
  ownTeam: number;
  isFfa: boolean;
  isFourPlayer: boolean;
  isDrawingOff: boolean;
  /** The viewer's two hands, at a duo table. */
  duo: DuoTableLayout | null;
  /** Whose hand lies in the dock: the viewer's, or the first of the two. */
  dockPlayer: GamePlayer | null;
  /** The second of the two, which lies across the table. */
  topPlayer: GamePlayer | null;
}

const NowContext = createContext<TableNow | null>(null);
const HasShownContext = createContext(false);

export function readTableNow(game: GameState, userId: string, rememberedSeat: number | null): TableNow {
  const own = resolveOwnSeat(game, userId, rememberedSeat);
  const duo = isDuoTable(game) ? duoTableLayoutForViewer(game.players, userId) : null;
  return {
    game,
    own,
    legalMoves: ownLegalMoves(game, own),
    ownTeam: own.player?.team ?? ((own.player?.seat ?? 0) % 2) + 1,
    isFfa: isFfaTable(game),
    isFourPlayer: isFourPlayerTable(game),
    isDrawingOff: isDrawingOff(game),
    duo,
    dockPlayer: duo ? (game.players[duo.mao1Index] ?? null) : own.player,
    topPlayer: duo && (game.players[duo.mao2Index] ?? null),
  };
}

/** Turns true once the table's first frame is on screen. */
function useHasShown(): boolean {
  const [hasShown, setHasShown] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof tableTimeout> | undefined;
    const frame = requestAnimationFrame(() => {
      timer = tableTimeout(() => setHasShown(true), 0);
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, []);
  return hasShown;
}

export function TableNowProvider({ game, children }: { game: GameState; children: ReactNode }) {
  const { snapshots } = useGameTable();
  const userId = useAuthStore(({ user }) => user?.id ?? '');
  const now = useMemo(() => readTableNow(game, userId, snapshots.ownSeat), [game, userId, snapshots]);
  return (
    <HasShownContext value={useHasShown()}>
      <NowContext value={now}>{children}</NowContext>
    </HasShownContext>
  );
}

/**
 * A new state is drawn on the board first, and a moment later in views made by this function. Late ones come
 * right after the table's first frame: left to chance, they would wait on a slow phone until nothing else moves.
 */
export function followingNow(View: ComponentType, { isLate = false } = {}): ComponentType {
  // Always the same element: a new one would be drawn together with the board, and once more after it.
  const view = <View />;
  return function FollowingNow() {
    const now = useDeferredValue(useTableNow());
    const hasShown = useContext(HasShownContext);
    return (hasShown || !isLate) && <NowContext value={now}>{view}</NowContext>;
  };
}

export function useTableNow(): TableNow {
  const now = useContext(NowContext);
  if (!now) throw new Error('There is no table on screen');
  return now;
}
