import { getItem, setItem } from '../platform/storage';

const KEY = 'lobby_featured_height';
/** A place that stays empty for longer is given up at the next start: there can be a while between two tournaments. */
const PATIENCE_MS = 3_600_000;

/** Of a heading and one card; and when there was one last, or was first looked for, in epoch ms. */
let known = { height: 182, at: 0 };

// The lobby is loaded before it is drawn.
getItem(KEY).then(
  (stored) => {
    const [height, at] = (stored ?? '').split(' ').map(Number);
    if (height > 0 && at > 0) known = { height, at };
  },
  () => undefined,
);

/** For the next start. Null while there is no tournament. */
export function rememberFeaturedHeight(drawn: number | null): void {
  if (drawn === null && known.at > 0) return;
  known = { height: drawn ?? known.height, at: Date.now() };
  setItem(KEY, `${known.height} ${known.at}`).catch(() => undefined);
}

/** Zero for no place at all. */
export const heldFeaturedHeight = (): number =>
  known.at === 0 || Date.now() - known.at < PATIENCE_MS ? known.height : 0;
