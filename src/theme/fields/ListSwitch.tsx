import { useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { animateTo } from '../motion/animateTo';
import { Text } from '../Text';
import { colors, dark } from '../tokens';
import { typeset } from '../typeset';

const SLIDE_MS = 160;
const WAY = 20;

interface ListSwitchProps {
  label: string;
  /** Where the label says more than what is switched. */
  accessibilityLabel?: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
  labelStyle?: StyleProp<TextStyle>;
}

/** A row with a choice that holds at once. The whole row can be pressed. */
export function ListSwitch({
  label,
  accessibilityLabel = label,
  value,
  onChange,
  disabled = false,
  labelStyle,
}: ListSwitchProps) {
  const [knob] = useState(() => new Animated.Value(value ? WAY : 0));
  useEffect(() => animateTo(knob, value ? WAY : 0, SLIDE_MS), [knob, value]);
  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={accessibilityLabel}
      aria-checked={value}
      disabled={disabled}
      onPress={() => onChange(!value)}
      style={[styles.row, disabled && styles.disabled]}
    >
      <Text style={[styles.label, labelStyle]}>{label}</Text>
      <View style={[styles.track, value && styles.trackOn]}>
        <Animated.View style={[styles.knob, value && styles.knobOn, { transform: [{ translateX: knob }] }]} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12 },
  disabled: { opacity: 0.5 },
  label: { flex: 1, color: colors.textPrimary, ...typeset.text, fontWeight: '600' },
  track: { width: 48, height: 28, padding: 3, borderRadius: 14, backgroundColor: 'rgba(255,255,255,0.14)' },
  trackOn: { backgroundColor: '#1A8747' },
  knob: { width: 22, height: 22, borderRadius: 11, backgroundColor: dark.textSecond },
  knobOn: { backgroundColor: colors.textPrimary },
});
