import type { ReactNode } from 'react';
import {
  Pressable,
  type GestureResponderEvent,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { sfx } from './sound/sfx';

interface CardPressableProps extends Omit<PressableProps, 'style' | 'children' | 'onPress'> {
  /** Sounds like a button. */
  clicks?: boolean;
  onPress: (press: GestureResponderEvent) => void;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A card of a long list. It dims without an animation of its own, of which hundreds would cost. */
export const CardPressable = ({ clicks = false, onPress, style, ...pressable }: CardPressableProps) => (
  <Pressable
    accessibilityRole="button"
    {...pressable}
    onPress={(press) => {
      if (clicks) sfx.buttonClick();
      onPress(press);
    }}
    style={({ pressed }) => [style, pressed && DIMMED]}
  />
);

const DIMMED = { opacity: 0.8 };
