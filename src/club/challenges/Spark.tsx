import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

/** The star of the challenges. */
export const Spark = ({
  size,
  color,
  style,
}: {
  size: number;
  color: string;
  style?: StyleProp<ViewStyle>;
}) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden style={style}>
    <Path d="M12 1.5q2.2 8.3 10.5 10.5Q14.2 14.2 12 22.5 9.8 14.2 1.5 12 9.8 9.8 12 1.5z" fill={color} />
  </Svg>
);
