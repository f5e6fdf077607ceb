import { StyleSheet } from 'react-native';
import type { Pulse } from '../hud/pulse';

/** A tile that is chosen or can be stands higher and nearer. */
export const LIFT = { y: -8, scale: 1.08 };

/** A dealt tile is set down from a little above its place, so long after the one before it. */
export const DEAL = { drop: 16, tileMs: 250, spacingMs: 65 };

export const GLOW_PULSE: Pulse = {
  of: 'opacity',
  beats: [
    { toValue: 0.4, duration: 700 },
    { toValue: 1, duration: 700 },
  ],
};

export const handTileStyles = StyleSheet.create({
  hidden: { opacity: 0, pointerEvents: 'none' },
  glow: {
    position: 'absolute',
    inset: -4,
    borderWidth: 2,
    borderRadius: 8,
    borderColor: 'rgba(74,222,128,0.9)',
    pointerEvents: 'none',
  },
  stillGlow: { opacity: 0.85 },
});
