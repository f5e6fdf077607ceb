import { useId } from 'react';
import Svg, { Circle, Defs, RadialGradient, Stop } from 'react-native-svg';
import type { StyleProp, ViewStyle } from 'react-native';

interface GlowProps {
  color: string;
  /** Across, in px. */
  size: number;
  /** In its middle, 0 to 1. */
  strength?: number;
  style?: StyleProp<ViewStyle>;
}

/** Light on a surface, strongest in its middle. */
export function Glow({ color, size, strength = 1, style }: GlowProps) {
  const id = useId();
  return (
    <Svg width={size} height={size} style={style}>
      <Defs>
        <RadialGradient id={id}>
          <Stop offset="0" stopColor={color} stopOpacity={strength} />
          <Stop offset="1" stopColor={color} stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Circle cx={size / 2} cy={size / 2} r={size / 2} fill={`url(#${id})`} />
    </Svg>
  );
}
