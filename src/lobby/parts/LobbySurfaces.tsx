import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { PaintedSurface } from '../../theme/PaintedSurface';
import { dark, radius } from '../../theme/tokens';
import type { RoomAccent } from '../model/roomPaint';

interface RoomSurfaceProps {
  accent: RoomAccent;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Frames a room, and whoever waits in one. */
export const RoomSurface = ({ accent: { border, paint }, style, children }: RoomSurfaceProps) => (
  <PaintedSurface
    colors={paint}
    locations={[0, 0.55, 1]}
    style={[styles.room, { borderColor: border, backgroundColor: paint[2] }, style]}
  >
    {children}
  </PaintedSurface>
);

interface ChallengeSurfaceProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export const ChallengeSurface = ({ style, children }: ChallengeSurfaceProps) => (
  <PaintedSurface colors={['#123A26', '#0C2418']} style={[styles.challenge, style]}>
    {children}
  </PaintedSurface>
);

export const InviteChip = ({ children }: { children: ReactNode }) => (
  <View style={styles.chip}>{children}</View>
);

const styles = StyleSheet.create({
  room: { borderWidth: 1, borderLeftWidth: 4, borderRadius: 12 },
  challenge: { borderRadius: 12, borderWidth: 1, borderColor: 'rgba(34,197,94,0.28)' },
  chip: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 1,
    paddingLeft: 9,
    paddingRight: 5,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.greenBright,
  },
});
