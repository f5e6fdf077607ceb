import { useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { IconBell, IconBellOff, IconMusic, IconVolumeUp, type NamedIcon } from '../icons';
import { animateTo } from '../motion/animateTo';

const SLIDE_MS = 160;
const THUMB_OFF_X = 2;
const THUMB_ON_X = 52;

type ToggleKind = 'sound' | 'music' | 'notifications';

const DRAWINGS: Record<ToggleKind, { on: NamedIcon; off: NamedIcon; label: string }> = {
  sound: { on: IconVolumeUp, off: IconVolumeUp, label: 'Som' },
  music: { on: IconMusic, off: IconMusic, label: 'Música' },
  notifications: { on: IconBell, off: IconBellOff, label: 'Notificações' },
};

interface GradientToggleProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  accessibilityLabel: string;
  kind?: ToggleKind;
  disabled?: boolean;
  pressableTestID?: string;
}

export function GradientToggle({
  value,
  onValueChange,
  accessibilityLabel,
  kind,
  disabled = false,
  pressableTestID,
}: GradientToggleProps) {
  const [position] = useState(() => new Animated.Value(value ? 1 : 0));
  useEffect(() => animateTo(position, value ? 1 : 0, SLIDE_MS), [position, value]);

  const drawing = kind && DRAWINGS[kind];
  const Drawing = drawing?.[value ? 'on' : 'off'];
  const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [THUMB_OFF_X, THUMB_ON_X] });

  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={accessibilityLabel}
      aria-checked={value}
      disabled={disabled}
      hitSlop={8}
      onPress={() => onValueChange(!value)}
      testID={pressableTestID}
      style={[styles.touch, disabled && styles.disabled]}
    >
      <View style={styles.track}>
        <Animated.View
          style={[styles.thumb, value ? styles.thumbOn : styles.thumbOff, { transform: [{ translateX }] }]}
        >
          {Drawing && (
            <Drawing size={18} color={value ? '#0a1f0a' : '#ffffff'} accessibilityLabel={drawing?.label} />
          )}
        </Animated.View>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  touch: { width: 92, height: 44, flexShrink: 0, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.5 },
  track: {
    width: 88,
    height: 36,
    borderRadius: 18,
    paddingHorizontal: 2,
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: 'rgba(255,255,255,0.12)',
  },
  thumb: { width: 34, height: 34, borderRadius: 17, alignItems: 'center', justifyContent: 'center' },
  thumbOn: { backgroundColor: '#EDF186' },
  thumbOff: { backgroundColor: '#FA8A28' },
});
