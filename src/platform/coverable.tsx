import type { ReactNode } from 'react';
import { View } from 'react-native';

export interface CoverableProps {
  isCovered: boolean;
  children: ReactNode;
}

/** For screen readers and keyboards, what lies under something else is not there. */
export const Coverable = ({ isCovered, children }: CoverableProps) => (
  <View aria-hidden={isCovered} style={{ flex: 1 }}>
    {children}
  </View>
);
