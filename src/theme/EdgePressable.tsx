import { useEffect, useState, type ReactNode } from 'react';
import {
  Animated,
  Pressable,
  StyleSheet,
  type GestureResponderEvent,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { EdgedFace, type Face } from './EdgedFace';
import { animateTo } from './motion/animateTo';
import { sfx } from './sound/sfx';
import { radius } from './tokens';
import { useBusyControl } from './useBusyControl';

const SINK_MS = 60;
const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

export interface EdgePressableProps extends Omit<PressableProps, 'style' | 'children' | 'onPress'> {
  /** Without one the press only dims. */
  face?: Face;
  /** Sounds like a button. */
  clicks?: boolean;
  /** Its request runs: it takes no press, and keeps the focus. */
  busy?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Whatever can be pressed: a finger pushes it down onto its edge. */
export function EdgePressable({
  face,
  clicks = false,
  style,
  disabled: isOff = false,
  busy = false,
  onPress,
  onPressIn,
  onPressOut,
  children,
  ...pressable
}: EdgePressableProps) {
  const [sink] = useState(() => new Animated.Value(0));
  const disabled = isOff || busy;
  const busyControl = useBusyControl(busy && !isOff);

  // A control that turns off under the finger never hears of its lifting.
  useEffect(() => {
    if (disabled) sink.setValue(0);
  }, [disabled, sink]);

  const follow = (toValue: number, then: typeof onPressIn) => (event: GestureResponderEvent) => {
    if (!disabled) animateTo(sink, toValue, SINK_MS);
    then?.(event);
  };

  return (
    <AnimatedPressable
      accessibilityRole="button"
      {...pressable}
      ref={busyControl.ref}
      aria-busy={busy || undefined}
      disabled={isOff || busyControl.disabled}
      onPress={() => {
        if (disabled) return;
        if (clicks) sfx.buttonClick();
        onPress?.();
      }}
      onPressIn={follow(1, onPressIn)}
      onPressOut={follow(0, onPressOut)}
      style={[
        {
          opacity: disabled ? 0.5 : sink.interpolate({ inputRange: [0, 1], outputRange: [1, 0.8] }),
          // Whatever may move is a layer of its own, and long lists have many that only dim.
          ...(face && { transform: [{ translateY: Animated.multiply(sink, face.edgeBelow) }] }),
        },
        style,
      ]}
    >
      {face && (
        <EdgedFace
          face={face}
          borderRadius={StyleSheet.flatten(style)?.borderRadius ?? radius.md}
          sink={sink}
        />
      )}
      {children}
    </AnimatedPressable>
  );
}
