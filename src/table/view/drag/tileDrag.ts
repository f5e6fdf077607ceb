import type { RefObject } from 'react';
import { Animated, type View } from 'react-native';
import { createStore, type StoreApi } from 'zustand';
import { useNativeDriver } from '../../../theme/motion/animateTo';
import { isUsableRect, type Point, type Rect } from '../../board/rects';
import type { BoardSide, Tile } from '../../rules/types';
import type { GameTable } from '../../session/gameTable';
import type { TileBox } from '../../tiles/tableTileSizes';
import { NO_FEEDBACK, readDragFeedback, type DragFeedback } from './dragFeedback';
import type { DragAxis } from './dragGeometry';
import { handReturnLineY, type DragCourse } from './dragRelease';
import type { DropTarget } from './dropTargets';
import { dropTile } from './dropTile';
import { readLegalPlays } from './readLegalPlays';

/** A tile of the hand that a finger may take. */
export interface HandTile {
  tile: Tile;
  box: TileBox;
  axis: DragAxis;
}

export interface TileDragSession extends HandTile, DragCourse {
  /** The top left corner of the layer that shows the tile. */
  layer: Point;
  /** In that layer. It moves the tile on screen without a rendering. */
  finger: Animated.ValueXY;
}

interface TileDragState extends DragFeedback {
  session: TileDragSession | null;
}

type ViewRef = RefObject<View | null>;

/** What a drag has to find on screen. Whoever draws these views hands them over as their `ref`. */
interface TileDragViews {
  layer: ViewRef;
  /** The hands, by the way from them to the table. */
  hands: Record<DragAxis, ViewRef>;
  /** The places beside the open ends where the tile may go. */
  targets: Record<BoardSide, ViewRef>;
}

/** One dragged tile at a time. All points are window px; a session that is over is ignored. */
export interface TileDrag {
  state: StoreApi<TileDragState>;
  views: TileDragViews;
  /** Null when the tile cannot be played now. */
  start: (held: HandTile, finger: Point) => TileDragSession | null;
  follow: (session: TileDragSession | null, finger: Point) => void;
  release: (session: TileDragSession | null, finger: Point) => void;
  cancel: (session: TileDragSession | null) => void;
}

const SIDES: readonly BoardSide[] = ['left', 'right', 'top', 'bottom'];
const viewRef = (): ViewRef => ({ current: null });

function measure({ current }: ViewRef): Rect | null {
  const rect = current?.getBoundingClientRect();
  return isUsableRect(rect) ? rect : null;
}

const inLayer = (finger: Point, layer: Point): Point => ({ x: finger.x - layer.x, y: finger.y - layer.y });

export function createTileDrag(table: GameTable): TileDrag {
  const state = createStore<TileDragState>(() => ({ session: null, ...NO_FEEDBACK }));
  const views: TileDragViews = {
    layer: viewRef(),
    hands: { up: viewRef(), down: viewRef() },
    targets: { left: viewRef(), right: viewRef(), top: viewRef(), bottom: viewRef() },
  };

  const isRunning = (session: TileDragSession | null): session is TileDragSession =>
    session !== null && state.getState().session === session;
  const end = () => state.setState({ session: null, ...NO_FEEDBACK });
  const findTargets = (): DropTarget[] =>
    SIDES.flatMap((side) => {
      const rect = measure(views.targets[side]);
      return rect ? [{ side, rect }] : [];
    });

  return {
    state,
    views,
    start(held, finger) {
      if (state.getState().session || readLegalPlays(table, held.tile).length === 0) return null;
      table.moves.gate.forgetTimeoutIntentUnlessTile(held.tile);
      const layer = measure(views.layer) ?? { x: 0, y: 0 };
      const session: TileDragSession = {
        ...held,
        startY: finger.y,
        returnLineY: handReturnLineY(held.axis, measure(views.hands[held.axis])),
        layer,
        finger: new Animated.ValueXY(inLayer(finger, layer), { useNativeDriver }),
      };
      state.setState({ session, ...NO_FEEDBACK });
      return session;
    },
    follow(session, finger) {
      if (!isRunning(session)) return;
      state.setState(readDragFeedback(session, finger, findTargets()));
      session.finger.setValue(inLayer(finger, session.layer));
    },
    release(session, finger) {
      if (!isRunning(session)) return;
      const targets = findTargets();
      end();
      dropTile(table, session, finger, targets);
    },
    cancel(session) {
      if (isRunning(session)) end();
    },
  };
}
