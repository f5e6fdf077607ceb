import { Dimensions } from 'react-native';
import { currentAppState } from '../../platform/appState';
import { useSettingsStore } from '../../store/settings.store';
import { sfx } from '../../theme/sound/sfx';
import type { Point, Rect } from '../board/rects';
import { seatAnchorPointFromRect } from '../motion/flightMath';
import type { TilePlayEnvironment } from '../motion/tilePlay/types';
import { guardTableCallback, tableTimeout } from '../tableGuards';
import type { GameTable } from './gameTable';
import { readTable } from './readTable';
import { measureInWindow } from './tableViews';

/** A tile that has been scrolled out of sight is no place to fly from. */
function isInWindow({ x, y, width, height }: Rect): boolean {
  const window = Dimensions.get('window');
  return x + width > 0 && x < window.width && y + height > 0 && y < window.height;
}

function measureSeatAnchor(table: GameTable, playerIndex: number): Point | null {
  const rect = measureInWindow(table.views.seats.get(playerIndex));
  const seat = readTable(table).game?.players[playerIndex]?.seat ?? playerIndex;
  // A duo table stands still, whichever of the viewer's hands has the turn.
  return rect && seatAnchorPointFromRect(rect, seat, table.snapshots.ownSeat ?? 0);
}

/** What flying tiles find at this table. */
export function createTilePlayEnvironment(table: GameTable): TilePlayEnvironment {
  const { presentation, views, link, gameId } = table;
  // In the background flights would arrive only after their time.
  const isSeen = () => currentAppState() === 'active';
  return {
    now: () => performance.now(),
    setTimer: tableTimeout,
    reducedMotion: () => presentation.isStill || presentation.hasFailed || !isSeen(),
    getBoardTiles: () => presentation.boardTiles,
    measureOverlayOrigin: () => measureInWindow(views.flights.current),
    measureBoardOrigin: () => measureInWindow(views.board.current),
    measureHandTile(key) {
      const rect = measureInWindow(views.handTiles.get(key));
      return rect && isInWindow(rect) ? rect : null;
    },
    measureSeatAnchor: (playerIndex) => measureSeatAnchor(table, playerIndex),
    playContact: guardTableCallback('sound', () => sfx.tilePlace(), gameId),
    tileEffect(userId) {
      if (presentation.isStill || !useSettingsStore.getState().showTilePlacementFx) return undefined;
      const { game, own } = readTable(table);
      return game?.players.find((player) => player.userId === (userId ?? own.userId))?.tilePlacementFx;
    },
    requestSync() {
      if (!link.socket?.connected) return;
      link.lastJoinAt = Date.now();
      link.fullSync?.request('presentation');
    },
  };
}
