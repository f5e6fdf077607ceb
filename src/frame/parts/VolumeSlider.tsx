import { useState } from 'react';
import { StyleSheet, View, type AccessibilityActionEvent, type GestureResponderEvent } from 'react-native';
import { colors } from '../../theme/tokens';

interface VolumeSliderProps {
  accessibilityLabel: string;
  /** 0 to 1. */
  value: number;
  onChange: (value: number) => void;
}

const STEPS = 20;
const THUMB = 20;

const KEY_STEPS: Partial<Record<string, number>> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
};

/** Only browsers tell of keys. */
const movedByArrows = (move: (steps: number) => void): object => ({
  onKeyDown: (event: { key: string; preventDefault: () => void }) => {
    const steps = KEY_STEPS[event.key];
    if (!steps) return;
    event.preventDefault();
    move(steps);
  },
});

export function VolumeSlider({ accessibilityLabel, value, onChange }: VolumeSliderProps) {
  const [way, setWay] = useState(0);
  const step = Math.round(value * STEPS);

  const goTo = (next: number) => {
    const reached = Math.min(Math.max(Math.round(next), 0), STEPS);
    if (reached !== step) onChange(reached / STEPS);
  };
  const move = (steps: number) => goTo(step + steps);
  const follow = ({ nativeEvent }: GestureResponderEvent) => {
    if (way > 0) goTo(((nativeEvent.locationX - THUMB / 2) / way) * STEPS);
  };

  return (
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={accessibilityLabel}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) =>
        move(nativeEvent.actionName === 'increment' ? 1 : -1)
      }
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(value * 100)}
      tabIndex={0}
      {...movedByArrows(move)}
      hitSlop={6}
      onLayout={({ nativeEvent }) => setWay(nativeEvent.layout.width - THUMB)}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={(event) => {
        follow(event);
        // The list around it does not take the finger away.
        return true;
      }}
      onResponderMove={follow}
      style={styles.slider}
    >
      <View style={[styles.track, styles.rest]} />
      <View style={[styles.track, { width: value * way }]} />
      <View style={[styles.thumb, { left: value * way }]} />
    </View>
  );
}

// A touch is measured from the view that it meets, which must be the slider itself.
const unfelt = { position: 'absolute', pointerEvents: 'none', backgroundColor: colors.primary } as const;

const styles = StyleSheet.create({
  slider: { height: 32, cursor: 'pointer', userSelect: 'none', outlineOffset: -2 },
  track: { ...unfelt, left: 0, top: 14, height: 4, borderRadius: 2 },
  rest: { right: 0, backgroundColor: 'rgba(255,255,255,0.25)' },
  thumb: { ...unfelt, top: 6, width: THUMB, height: THUMB, borderRadius: THUMB / 2 },
});
