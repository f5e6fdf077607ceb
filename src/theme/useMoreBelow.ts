import { useRef, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Whether a scroll view has more than `margin` below its window; null until its sizes are known. The handlers go to the
 * view.
 */
export function useMoreBelow(margin = 1) {
  // The view tells its sizes at different moments.
  const sizes = useRef({ window: 0, content: 0, offset: 0 });
  const [isMoreBelow, setIsMoreBelow] = useState<boolean | null>(null);

  const note = (changes: Partial<typeof sizes.current>) => {
    const { window, content, offset } = Object.assign(sizes.current, changes);
    setIsMoreBelow(window > 0 && content > 0 ? content - window - offset > margin : null);
  };

  return {
    isMoreBelow,
    followers: {
      scrollEventThrottle: 32,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => note({ window: nativeEvent.layout.height }),
      onContentSizeChange: (_width: number, height: number) => note({ content: height }),
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
        note({ offset: nativeEvent.contentOffset.y }),
    },
  };
}
