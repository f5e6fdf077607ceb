import { View } from 'react-native';
import { getItem, setItem } from '../platform/storage';
import { shownRoomsState, useLobbyStore } from './lobby.store';

const KEY = 'lobby_featured_height';

/** Of a heading and one card. */
let height = 163;

// The lobby is loaded before it is drawn.
getItem(KEY).then(
  (stored) => {
    if (stored !== null) height = Number(stored) || 0;
  },
  () => undefined,
);

/** For the next start. */
export function rememberFeaturedHeight(drawn: number): void {
  height = drawn;
  setItem(KEY, String(drawn)).catch(() => undefined);
}

/** The featured tournaments come after the tables, which must not move under a finger: there is as much room as last time. */
export function FeaturedPlace() {
  const areTablesMissing = useLobbyStore((state) => shownRoomsState(state) === 'error');
  return height > 0 && !areTablesMissing && <View style={{ height }} />;
}
