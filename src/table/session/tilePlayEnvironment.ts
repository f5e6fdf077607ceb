import { Dimensions } from 'react-native';
import { currentAppState } from '../../platform/appState';
import { useSettingsStore } from '../../store/settings.store';
import { sfx } from '../../theme/sound/sfx';
import { rectCenter, type Point, type Rect } from '../board/rects';
import { seatAnchorPointFromRect } from '../motion/flightMath';
import type { TilePlayEnvironment } from '../motion/tilePlay/types';
import { guardTableCallback, tableTimeout } from './tableGuards';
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
  const players = readTable(table).game?.players ?? [];
  const seat = players[playerIndex]?.seat ?? playerIndex;
  // A duo table stands still, whichever of the viewer's hands has the turn.
  const ownSeat = table.snapshots.ownSeat ?? 0;
  // Of two players the other one sits across the table, not at the next of four places.
  const place = players.length === 2 && seat !== ownSeat ? ownSeat + 2 : seat;
  return rect && seatAnchorPointFromRect(rect, place, ownSeat);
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
    getBoard: () => presentation.board,
    measureOverlayOrigin: () => measureInWindow(views.flights.current),
    measureFeltCenter() {
      const felt = measureInWindow(views.felt.current);
      return felt && rectCenter(felt);
    },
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
