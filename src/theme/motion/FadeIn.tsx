import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { MovingView } from './MovingView';
import { usePresence } from './usePresence';

interface FadeInProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** For what comes later than the things around it, such as data in the place of its loading. */
export function FadeIn({ style, children }: FadeInProps) {
  const presence = usePresence();
  return (
    <MovingView ref={presence.ref} style={[style, presence.style]}>
      {children}
    </MovingView>
  );
}
