import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { Gradient } from '../../theme/Gradient';
import { LAYERS } from '../../theme/layers';
import { FadeIn } from '../../theme/motion/FadeIn';

interface FloatingNoticeProps {
  layer: 'otaUpdate' | 'apkUpdate';
  /** From the end of the window up. */
  bottom: number;
  children: ReactNode;
}

/** Floats over the end of every screen, which is darkened behind it and takes touches beside it. */
export const FloatingNotice = ({ layer, bottom, children }: FloatingNoticeProps) => (
  <View style={[styles.place, { paddingBottom: bottom, zIndex: LAYERS[layer] }]}>
    <View style={styles.veil}>
      <Gradient colors={['rgba(10,14,16,0)', 'rgba(10,14,16,0.94)']} style={styles.veilStart} />
      <View style={styles.veilRest} />
    </View>
    <FadeIn rises style={[styles.notice, useTapGuard()]}>
      {children}
    </FadeIn>
  </View>
);

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: 28,
    paddingHorizontal: 12,
    pointerEvents: 'box-none',
  },
  veil: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  veilStart: { height: 36 },
  veilRest: { flex: 1, backgroundColor: 'rgba(10,14,16,0.94)' },
  notice: { width: '100%', maxWidth: 520, alignSelf: 'center' },
});
