import { useCallback, useEffect, useRef, type ComponentProps } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ChoicePills, type ChoicePillsProps } from './ChoicePills';
import { usePillsWrap } from './usePillsWrap';

type ScrollingPillsProps<Value extends string> = Omit<ChoicePillsProps<Value>, 'onPlace' | 'style'> &
  Pick<ComponentProps<typeof ScrollView>, 'style' | 'contentContainerStyle'>;

/** More choices than fit side by side. The chosen one comes to the middle, where its neighbours show. */
export function ScrollingPills<Value extends string>({
  style,
  contentContainerStyle,
  ...pills
}: ScrollingPillsProps<Value>) {
  const { value } = pills;
  const wraps = usePillsWrap();
  const view = useRef<ScrollView>(null);
  const width = useRef(0);
  const middles = useRef(new Map<Value, number>());

  const showChosen = useCallback(() => {
    const middle = middles.current.get(value);
    if (middle !== undefined && width.current > 0)
      view.current?.scrollTo({ x: Math.max(0, middle - width.current / 2) });
  }, [value]);
  useEffect(showChosen, [showChosen]);

  if (wraps)
    return (
      <View style={[styles.area, style]}>
        <View style={contentContainerStyle}>
          <ChoicePills {...pills} style={styles.rows} />
        </View>
      </View>
    );
  return (
    <ScrollView
      ref={view}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={style}
      contentContainerStyle={contentContainerStyle}
      onLayout={({ nativeEvent: { layout } }) => {
        width.current = layout.width;
        showChosen();
      }}
    >
      <ChoicePills
        {...pills}
        onPlace={(pill, place) => {
          middles.current.set(pill, place.x + place.width / 2);
          if (pill === value) showChosen();
        }}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // As much room as the view that scrolls.
  area: { flexGrow: 1, flexShrink: 1 },
  rows: { flexWrap: 'wrap' },
});
