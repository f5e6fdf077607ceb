import {
  Pressable,
  StyleSheet,
  View,
  type LayoutRectangle,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { EdgedFace, type Face } from '../EdgedFace';
import { Icon, type NamedIcon } from '../icons';
import { Text } from '../Text';
import { dark, ivory, radius } from '../tokens';
import { typeset } from '../typeset';

export interface ChoicePillsProps<Value extends string> {
  options: readonly { value: Value; label: string; icon?: NamedIcon }[];
  value: Value;
  /** Hears of a tap on the chosen one, too. */
  onChoose: (value: Value) => void;
  accessibilityLabel: string;
  size?: 'sm' | 'md';
  /** Of the chosen one, where it is not ivory. */
  paint?: { ground: string; ink: string };
  /** Where a pill stands in the row. */
  onPlace?: (value: Value, place: LayoutRectangle) => void;
  style?: StyleProp<ViewStyle>;
}

const EDGE_PX = 2;
const CHOSEN: Face = { colors: ivory.chosen, edge: ivory.edge, edgeBelow: EDGE_PX };

/** One of several, each as wide as its label. A long row scrolls in a view around it. */
export const ChoicePills = <Value extends string>({
  options,
  value,
  onChoose,
  accessibilityLabel,
  size = 'md',
  paint,
  onPlace,
  style,
}: ChoicePillsProps<Value>) => (
  <View accessibilityRole="radiogroup" accessibilityLabel={accessibilityLabel} style={[styles.pills, style]}>
    {options.map((option) => {
      const isChosen = option.value === value;
      const painted = isChosen && paint;
      return (
        <Pressable
          key={option.value}
          accessibilityRole="radio"
          aria-checked={isChosen}
          hitSlop={{ top: 6, bottom: 6 }}
          style={[
            styles.pill,
            sizes[size],
            isChosen && styles.chosen,
            painted && { marginBottom: 0, borderColor: paint.ink, backgroundColor: paint.ground },
          ]}
          onLayout={onPlace && (({ nativeEvent }) => onPlace(option.value, nativeEvent.layout))}
          onPress={() => onChoose(option.value)}
        >
          {isChosen && !paint && <EdgedFace face={CHOSEN} borderRadius={radius.md} />}
          {option.icon && (
            <Icon
              icon={option.icon}
              size={15}
              strokeWidth={2.2}
              color={isChosen ? ivory.ink : dark.textQuiet}
            />
          )}
          <Text
            style={[
              styles.label,
              labels[size],
              isChosen && styles.chosenLabel,
              painted && { color: paint.ink },
            ]}
          >
            {option.label}
          </Text>
        </Pressable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  pills: { flexDirection: 'row', gap: 8 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.14)',
  },
  // Its edge stands on the line of the others.
  chosen: { marginBottom: EDGE_PX, borderColor: 'transparent' },
  label: { color: dark.textQuiet, fontWeight: '600' },
  chosenLabel: { color: ivory.ink, fontWeight: '700' },
});

const sizes = StyleSheet.create({
  sm: { minHeight: 32, paddingHorizontal: 10 },
  md: { minHeight: 36, paddingHorizontal: 12 },
});

const labels = StyleSheet.create({ sm: typeset.hint, md: typeset.row });
