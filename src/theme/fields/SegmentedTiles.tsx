import { useEffect, useState, type ReactNode } from 'react';
import {
  Animated,
  Pressable,
  StyleSheet,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { EdgedFace } from '../EdgedFace';
import { Icon, type NamedIcon } from '../icons';
import { animateTo } from '../motion/animateTo';
import { sfx } from '../sound/sfx';
import { GrowingTexts, Text } from '../Text';
import { colors, dark, ivory } from '../tokens';

const SLIDE_MS = 160;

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
  // The tile starts out in its place by percentage, so that it needs no measure to be drawn at first.
  const [firstChosen] = useState(Math.max(0, chosen));
  const [partWidth, setPartWidth] = useState(0);
  const [slide] = useState(() => new Animated.Value(0));
  const offset = (Math.max(0, chosen) - firstChosen) * partWidth;
  useEffect(() => animateTo(slide, offset, SLIDE_MS), [slide, offset]);
  const [slideBack] = useState(() => Animated.multiply(slide, -1));

  const measures = size === 'sm' ? small : medium;
  const { ink, ...paint } = TILES[tile];
  const share = 100 / options.length;

  return (
    <GrowingTexts value={false}>
      <View
        accessibilityRole={role === 'tab' ? 'tablist' : 'radiogroup'}
        accessibilityLabel={accessibilityLabel}
        style={[styles.tray, measures.tray, style]}
      >
        <View
          style={styles.parts}
          onLayout={({ nativeEvent: { layout } }) => {
            // On a screen below another one nothing has a width.
            if (layout.width > 0) setPartWidth(layout.width / options.length);
          }}
        >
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
            <Animated.View
              style={[
                styles.tile,
                measures.tile,
                { left: `${firstChosen * share}%`, width: `${share}%`, transform: [{ translateX: slide }] },
              ]}
            >
              <EdgedFace
                face={{ ...paint, edgeBelow: measures.tile.bottom }}
                borderRadius={measures.tile.borderRadius}
              />
              {/* The labels in ink stand still, and are seen where the tile lies at the moment. */}
              <View aria-hidden style={[styles.window, { borderRadius: measures.tile.borderRadius }]}>
                <Animated.View
                  style={[
                    styles.inked,
                    {
                      left: `${-100 * firstChosen}%`,
                      width: `${100 * options.length}%`,
                      transform: [{ translateX: slideBack }],
                    },
                  ]}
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
                </Animated.View>
              </View>
            </Animated.View>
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
  tile: { bottom: 2, borderRadius: 9 },
  part: { minWidth: 0 },
  label: { fontSize: 15 },
  hitSlop: 0,
};

const small = {
  tray: { height: 30, padding: 2, borderRadius: 10 },
  tile: { bottom: 1, borderRadius: 8 },
  part: { minWidth: 38 },
  label: { fontSize: 12 },
  hitSlop: 7,
};

const styles = StyleSheet.create({
  tray: { backgroundColor: '#0B160F', borderWidth: 1, borderColor: 'rgba(255,255,255,0.12)' },
  parts: { flex: 1, flexDirection: 'row' },
  // Over the parts, whose labels it hides.
  tile: { position: 'absolute', top: 0, pointerEvents: 'none' },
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
  window: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  inked: { position: 'absolute', top: 0, bottom: 0, flexDirection: 'row' },
  inkedPart: { paddingBottom: 0 },
  inkedLabel: { fontWeight: '700' },
});
