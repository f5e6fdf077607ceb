import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Icon, type NamedIcon } from '../icons';
import { sfx } from '../sound/sfx';
import { GrowingTexts, Text } from '../Text';
import { colors, dark, ivory } from '../tokens';
import { typeset } from '../typeset';
import { SlidingTile } from './SlidingTile';

interface Part<Value extends string> {
  value: Value;
  label: string;
  icon?: NamedIcon;
  /** On the icon's corner; the tile hides it. */
  mark?: ReactNode;
}

interface PartFaceProps extends Pick<Part<string>, 'label' | 'icon' | 'mark'> {
  color: string;
  style: StyleProp<TextStyle>;
}

const PartFace = ({ label, icon, mark, color, style }: PartFaceProps) => (
  <>
    {icon && (
      <View>
        <Icon icon={icon} size={19} color={color} strokeWidth={2.2} />
        {mark}
      </View>
    )}
    <Text style={[styles.label, style, { color }]} numberOfLines={1}>
      {label}
    </Text>
  </>
);

interface SegmentedTilesProps<Value extends string> {
  options: readonly Part<Value>[];
  value: Value;
  onChange: (value: Value) => void;
  accessibilityLabel: string;
  /** "tab" where the parts lead to other contents, "radio" for a setting. */
  role?: 'tab' | 'radio';
  /** The small one stands inside a line of text. */
  size?: 'sm' | 'md';
  /** What the tile is made of. */
  tile?: 'ivory' | 'lime';
  /** Makes no click. */
  silent?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A dark tray with parts of equal width, in which the labels keep their size; the ivory tile lies on the chosen one. */
export function SegmentedTiles<Value extends string>({
  options,
  value,
  onChange,
  accessibilityLabel,
  role = 'radio',
  size = 'md',
  tile = 'ivory',
  silent = false,
  style,
}: SegmentedTilesProps<Value>) {
  const chosen = options.findIndex((option) => option.value === value);
  const measures = size === 'sm' ? small : medium;
  const { ink, ...paint } = TILES[tile];

  return (
    <GrowingTexts value={false}>
      <View
        accessibilityRole={role === 'tab' ? 'tablist' : 'radiogroup'}
        accessibilityLabel={accessibilityLabel}
        style={[styles.tray, measures.tray, style]}
      >
        <View style={styles.parts}>
          {options.map((option, index) => {
            const isChosen = index === chosen;
            return (
              <Pressable
                key={option.value}
                accessibilityRole={role}
                aria-checked={role === 'radio' ? isChosen : undefined}
                aria-selected={role === 'tab' ? isChosen : undefined}
                hitSlop={{ top: measures.hitSlop, bottom: measures.hitSlop }}
                style={[styles.part, measures.part]}
                onPress={() => {
                  if (!silent) sfx.buttonClick();
                  if (!isChosen) onChange(option.value);
                }}
              >
                <PartFace {...option} color={dark.textQuiet} style={measures.label} />
              </Pressable>
            );
          })}
          {chosen >= 0 && (
            <SlidingTile
              parts={options.length}
              chosen={chosen}
              face={{ ...paint, edgeBelow: measures.tile.edgeBelow }}
              borderRadius={measures.tile.borderRadius}
            >
              {options.map(({ value: part, label, icon }) => (
                <View key={part} style={[styles.part, measures.part, styles.inkedPart]}>
                  <PartFace
                    label={label}
                    icon={icon}
                    color={ink}
                    style={[measures.label, styles.inkedLabel]}
                  />
                </View>
              ))}
            </SlidingTile>
          )}
        </View>
      </View>
    </GrowingTexts>
  );
}

const TILES = {
  ivory: { colors: ivory.chosen, edge: ivory.edge, ink: ivory.ink },
  lime: {
    colors: [colors.primaryLight, colors.primary],
    start: { x: 0, y: 0 },
    end: { x: 1, y: 0.3 },
    edge: '#0C6B24',
    ink: colors.textOnPrimary,
  },
} as const;

const medium = {
  tray: { height: 50, padding: 3, borderRadius: 12 },
  tile: { edgeBelow: 2, borderRadius: 9 },
  part: { minWidth: 0 },
  label: typeset.label,
  hitSlop: 0,
};

const small = {
  tray: { height: 30, padding: 2, borderRadius: 10 },
  tile: { edgeBelow: 1, borderRadius: 8 },
  part: { minWidth: 38 },
  label: typeset.small,
  hitSlop: 7,
};

const styles = StyleSheet.create({
  tray: { backgroundColor: '#0B160F', borderWidth: 1, borderColor: 'rgba(255,255,255,0.12)' },
  parts: { flex: 1, flexDirection: 'row' },
  // The labels stand in the middle of the tile's face, not of the tray.
  part: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingBottom: 2,
  },
  label: { flexShrink: 1, fontWeight: '600' },
  inkedPart: { paddingBottom: 0 },
  inkedLabel: { fontWeight: '700' },
});
