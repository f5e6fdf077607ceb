import { useMemo, useState } from 'react';
import type { PointerEvent } from 'react-native';

/** Whether a mouse rests on the view that gets the handlers; a finger that scrolls past does not count. */
export function useHover() {
  const [hovered, setHovered] = useState(false);
  const handlers = useMemo(
    () => ({
      onPointerEnter: (event: PointerEvent) => setHovered(event.nativeEvent.pointerType === 'mouse'),
      onPointerLeave: () => setHovered(false),
    }),
    [],
  );
  return [hovered, handlers] as const;
}
