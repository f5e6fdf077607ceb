import { LinearGradient } from 'expo-linear-gradient';
import { useRef, useState, type ReactNode } from 'react';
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
  const measures = useRef({ windowH: 0, contentH: 0, offset: 0 });
  const [hasMoreBelow, setHasMoreBelow] = useState(false);

  const follow = (change: Partial<typeof measures.current>) => {
    const { windowH, contentH, offset } = Object.assign(measures.current, change);
    setHasMoreBelow(contentH - windowH - offset > 1);
  };

  return (
    <View style={styles.frame}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={32}
        contentContainerStyle={contentStyle}
        onLayout={({ nativeEvent }) => follow({ windowH: nativeEvent.layout.height })}
        onContentSizeChange={(_, height) => follow({ contentH: height })}
        onScroll={({ nativeEvent }) => follow({ offset: nativeEvent.contentOffset.y })}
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
