import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { MovingView } from './MovingView';
import { usePresence } from './usePresence';

interface FadeInProps {
  /** Before and after it, the view keeps its room and is not seen. */
  isHere?: boolean;
  /** It covers something else. */
  rises?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** For what comes later than the things around it, such as data in the place of its loading. */
export function FadeIn({ isHere = true, rises, style, children }: FadeInProps) {
  const presence = usePresence(isHere, rises);
  return (
    <MovingView ref={presence.ref} aria-hidden={!isHere} style={[style, presence.style]}>
      {children}
    </MovingView>
  );
}
