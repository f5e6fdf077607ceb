import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { PaintedSurface } from '../../theme/PaintedSurface';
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

const styles = StyleSheet.create({
  room: { borderWidth: 1, borderLeftWidth: 4, borderRadius: 12 },
});
