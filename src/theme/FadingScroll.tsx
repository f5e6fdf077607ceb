import type { ComponentPropsWithRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { EndFade } from './EndFade';
import { useMoreBelow } from './useMoreBelow';

interface FadingScrollProps extends ComponentPropsWithRef<typeof ScrollView> {
  /** Of the surface behind, as six hexadecimal digits after "#". */
  color: string;
}

const FADE_H = 40;

/** A list without a scroll bar: its end fades into the surface while more lies below. */
export function FadingScroll({ color, onContentSizeChange, children, ...view }: FadingScrollProps) {
  const { isMoreBelow, followers } = useMoreBelow();
  return (
    <View style={styles.frame}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        {...view}
        {...followers}
        onContentSizeChange={(width, height) => {
          followers.onContentSizeChange(width, height);
          onContentSizeChange?.(width, height);
        }}
      >
        {children}
      </ScrollView>
      {isMoreBelow && <EndFade colors={[`${color}00`, color]} height={FADE_H} />}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flexShrink: 1 } });
