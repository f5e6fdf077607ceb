import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { dark, radius } from '../../theme/tokens';
import type { RoomAccent } from '../model/roomPaint';
import { PaintedSurface } from './PaintedSurface';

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

interface ModeTabSurfaceProps {
  selected: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export const ModeTabSurface = ({ selected, onPress, style, children }: ModeTabSurfaceProps) => (
  <EdgePressable accessibilityRole="tab" aria-selected={selected} style={styles.tab} clicks onPress={onPress}>
    <PaintedSurface
      colors={selected ? ['#1C8A4B', '#0F5F31'] : ['#1E282C', '#151D20']}
      start={{ x: 0.45, y: 0 }}
      end={{ x: 0.55, y: 1 }}
      style={[styles.tabFace, selected && styles.selectedTab, style]}
    >
      {children}
    </PaintedSurface>
  </EdgePressable>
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
  tab: { flex: 1 },
  tabFace: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(203,213,225,0.22)',
  },
  selectedTab: { borderColor: dark.greenBright },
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
