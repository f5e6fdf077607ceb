import { LinearGradient } from 'expo-linear-gradient';
import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

interface FadingScrollProps {
  /** Of the surface behind, as six hexadecimal digits after "#". */
  color: string;
  contentStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const FADE_H = 40;

/** A list without a scroll bar: its end fades into the surface while more lies below. */
export function FadingScroll({ color, contentStyle, children }: FadingScrollProps) {
  const [windowH, setWindowH] = useState(0);
  const [contentH, setContentH] = useState(0);
  const [offset, setOffset] = useState(0);
  const hasMoreBelow = contentH - windowH - offset > 1;

  return (
    <View style={styles.frame}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={32}
        contentContainerStyle={contentStyle}
        onLayout={({ nativeEvent }) => setWindowH(nativeEvent.layout.height)}
        onContentSizeChange={(_, height) => setContentH(height)}
        onScroll={({ nativeEvent }) => setOffset(nativeEvent.contentOffset.y)}
      >
        {children}
      </ScrollView>
      {hasMoreBelow && <LinearGradient colors={[`${color}00`, color]} style={styles.fade} />}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flexShrink: 1 },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: FADE_H, pointerEvents: 'none' },
});
