import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { chatIsNearEnd } from './chatScroll';
import type { ChatFeed } from './chatFeed';

/** By then a list that was thrown has left its end. */
const FLING_MS = 180;

/** Keeps the list at its newest message until the player scrolls away from it. */
export function useChatTail({ store, setPinned }: ChatFeed) {
  const list = useRef<ScrollView>(null);
  /** Where the content ended when the list last went there. */
  const end = useRef(0);
  const touchedUntil = useRef(0);

  const follow = (height: number) => {
    // Under the finger the list belongs to the player.
    if (!store.getState().isPinned || Date.now() < touchedUntil.current) return;
    end.current = height;
    list.current?.scrollToEnd({ animated: false });
  };

  const hearScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const { isPinned } = store.getState();
    // What has come in since then has not moved the player.
    const height = isPinned ? Math.min(contentSize.height, end.current) : contentSize.height;
    const isNearEnd = chatIsNearEnd(contentOffset.y, height, layoutMeasurement.height);
    if (isNearEnd !== isPinned) setPinned(isNearEnd);
  };

  return {
    ref: list,
    onLayout: () => follow(end.current),
    onContentSizeChange: (_width: number, height: number) => follow(height),
    onScroll: hearScroll,
    scrollEventThrottle: 100,
    onTouchStart: () => {
      touchedUntil.current = Infinity;
    },
    onTouchEnd: () => {
      touchedUntil.current = Date.now() + FLING_MS;
    },
    onTouchCancel: () => {
      touchedUntil.current = Date.now() + FLING_MS;
    },
  };
}
