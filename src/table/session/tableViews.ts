import type { RefObject } from 'react';
import type { View } from 'react-native';
import { isUsableRect, type Rect } from '../board/rects';

type ViewRef = RefObject<View | null>;

/** Views of which there are several, by what they show. */
interface ViewRegistry<Key> {
  get: (key: Key) => View | undefined;
  /** The `ref` of the view for this key: always the same function, so that a new drawing does not sign it up again. */
  refOf: (key: Key) => (view: View | null) => void;
}

/** What the session has to find on screen. Whoever draws these views hands them over as their `ref`. */
export interface TableViews {
  /** All that is drawn in the app's own window. */
  screen: ViewRef;
  /** The layer in which tiles fly. */
  flights: ViewRef;
  /** The board stands in the middle of it. */
  felt: ViewRef;
  /** Tiles of the viewer's hands, by round tile key. */
  handTiles: ViewRegistry<string>;
  /** By index in `players`. */
  seats: ViewRegistry<number>;
  /** By user id. */
  avatars: ViewRegistry<string>;
}

function createRegistry<Key>(): ViewRegistry<Key> {
  const views = new Map<Key, View>();
  const refs = new Map<Key, (view: View | null) => void>();
  return {
    get: (key) => views.get(key),
    refOf(key) {
      const known = refs.get(key);
      if (known) return known;
      const keep = (view: View | null) => {
        if (view) views.set(key, view);
        else views.delete(key);
      };
      refs.set(key, keep);
      return keep;
    },
  };
}

export const createTableViews = (): TableViews => ({
  screen: { current: null },
  flights: { current: null },
  felt: { current: null },
  handTiles: createRegistry(),
  seats: createRegistry(),
  avatars: createRegistry(),
});

/** In the window; null for a view that is not there or not laid out. */
export function measureInWindow(view: View | null | undefined): Rect | null {
  const rect = view?.getBoundingClientRect();
  if (!isUsableRect(rect)) return null;
  // A platform's own record loses its fields when it is copied.
  const { x, y, width, height } = rect;
  return { x, y, width, height };
}
