import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState, type ReactNode } from 'react';
import {
  KeyboardAvoidingView,
  ScrollView,
  StyleSheet,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import { AuthBackground } from './AuthBackground';

/** The last pixels of a form are its empty margin. */
const NOTHING_MORE_BELOW = 24;

/** How much lies below the window; the scroll view tells its sizes at different moments. */
function useMoreBelow() {
  const sizes = useRef({ window: 0, content: 0, offset: 0 });
  const [isMore, setIsMore] = useState(false);

  const note = (changes: Partial<typeof sizes.current>) => {
    const { window, content, offset } = Object.assign(sizes.current, changes);
    setIsMore(window > 0 && content - window - offset > NOTHING_MORE_BELOW);
  };
  return {
    isMore,
    onLayout: (event: { nativeEvent: { layout: { height: number } } }) =>
      note({ window: event.nativeEvent.layout.height }),
    onContentSizeChange: (_width: number, height: number) => note({ content: height }),
    onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) =>
      note({ offset: event.nativeEvent.contentOffset.y }),
  };
}

/** The ground of every screen on the way into the app: one column that stays above the keyboard. */
export function AuthScroll({ children }: { children: ReactNode }) {
  const { isMore, ...followers } = useMoreBelow();
  return (
    <AuthBackground>
      <KeyboardAvoidingView style={styles.fill} behavior="padding">
        <ScrollView
          {...followers}
          scrollEventThrottle={64}
          style={styles.fill}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
        >
          <View style={styles.column}>{children}</View>
        </ScrollView>
        {isMore && <LinearGradient colors={['rgba(6,10,8,0)', 'rgba(6,10,8,0.9)']} style={styles.more} />}
      </KeyboardAvoidingView>
    </AuthBackground>
  );
}

/** Darkens the lit pavement from a little above its parent down to the end, so that texts can be read on it. */
export const FormShade = ({ above }: { above: number }) => (
  <View style={[styles.shade, { top: -above }]}>
    <LinearGradient colors={['rgba(6,10,8,0)', 'rgba(6,10,8,0.8)']} style={styles.shadeStart} />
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
    paddingBottom: 22,
  },
  more: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 44, pointerEvents: 'none' },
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
