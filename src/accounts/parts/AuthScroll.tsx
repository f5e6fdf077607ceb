import { useEffect, type ReactNode } from 'react';
import {
  DeviceEventEmitter,
  Keyboard,
  KeyboardAvoidingView,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { EndFade } from '../../theme/EndFade';
import { Gradient } from '../../theme/Gradient';
import { useMoreBelow } from '../../theme/useMoreBelow';
import { AuthBackground } from './AuthBackground';

/** The last pixels of a form are its empty margin. */
const NOTHING_MORE_BELOW = 24;

/** Free below the last control. */
export const COLUMN_END = 22;

/**
 * Where a code is typed at once, the keyboard stays open from the screen before. What avoids it knows only of those that
 * come up later, so it is told again.
 */
function useKeyboardOfScreenBefore(): void {
  useEffect(() => {
    if (Keyboard.isVisible())
      DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: Keyboard.metrics() });
  }, []);
}

/** The ground of every screen on the way into the app: one column that stays above the keyboard. */
export function AuthScroll({ children }: { children: ReactNode }) {
  const { isMoreBelow, followers } = useMoreBelow(NOTHING_MORE_BELOW);
  useKeyboardOfScreenBefore();
  return (
    <AuthBackground>
      <KeyboardAvoidingView style={styles.fill} behavior="padding">
        <ScrollView
          {...followers}
          style={styles.fill}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
        >
          <View style={styles.column}>{children}</View>
        </ScrollView>
        {isMoreBelow && <EndFade colors={['rgba(6,10,8,0)', 'rgba(6,10,8,0.9)']} height={44} />}
      </KeyboardAvoidingView>
    </AuthBackground>
  );
}

/** Darkens the lit pavement from a little above its parent down to the end, so that texts can be read on it. */
export const FormShade = ({ above }: { above: number }) => (
  <View style={[styles.shade, { top: -above }]}>
    <Gradient colors={['rgba(6,10,8,0)', 'rgba(6,10,8,0.8)']} style={styles.shadeStart} />
    <View style={styles.shadeRest} />
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 0 },
  // Cuts off the shade, which reaches far beyond its form.
  content: { flexGrow: 1, overflow: 'hidden' },
  column: {
    flexGrow: 1,
    width: '100%',
    maxWidth: 440 + 48,
    alignSelf: 'center',
    paddingHorizontal: 24,
    paddingBottom: COLUMN_END,
  },
  shade: {
    position: 'absolute',
    left: -2000,
    right: -2000,
    bottom: -1000,
    zIndex: -1,
    pointerEvents: 'none',
  },
  shadeStart: { height: 96 },
  shadeRest: { flex: 1, backgroundColor: 'rgba(6,10,8,0.8)' },
});
