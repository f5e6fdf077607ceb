import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, ClipPath, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { MovingView } from '../../theme/motion/MovingView';
import { useSpin } from '../../theme/motion/useSpin';
import { dark, ivory } from '../../theme/tokens';

const SIDE = 96;
const TURN_MS = 1200;
const RING = { cx: SIDE / 2, cy: SIDE / 2, r: 45, fill: 'none', strokeWidth: 4 };
const TILE = { width: 72, height: 112, rx: 16 };
const WAVES = [63, 79.5, 96].map((y) => `M-32 ${y}c13.8-7.5 24.2-7.5 38 0s24.2 7.5 38 0 24.2-7.5 38 0`);

/** The mark of the app: one pip above, three waves below. */
function Mark({ scale }: { scale: number }) {
  const id = useId();
  return (
    <Svg width={36 * scale} height={56 * scale} viewBox="0 0 75 117">
      <Defs>
        <LinearGradient id={`${id}ivory`} x1="0" y1="0" x2="1" y2="1">
          <Stop offset="0" stopColor="#FFFCF2" />
          <Stop offset="1" stopColor="#E9DBB8" />
        </LinearGradient>
        <ClipPath id={`${id}tile`}>
          <Rect {...TILE} />
        </ClipPath>
      </Defs>
      <Rect {...TILE} x={2.4} y={4.4} fill={ivory.edge} />
      <G clipPath={`url(#${id}tile)`}>
        <Rect {...TILE} fill={`url(#${id}ivory)`} />
        <Path d={WAVES.join('')} fill="none" stroke="#14703A" strokeWidth={8.6} />
      </G>
      <Circle cx={36} cy={30} r={12.5} fill="#13211A" />
    </Svg>
  );
}

/** Turns for as long as something is searched. */
export const SearchRing = ({ size = SIDE }: { size?: number }) => (
  <View aria-hidden style={{ width: size, height: size }}>
    <MovingView {...useSpin(TURN_MS)}>
      <Svg width={size} height={size} viewBox={`0 0 ${SIDE} ${SIDE}`}>
        <Circle {...RING} stroke="#ffffff" strokeOpacity={0.1} />
        <Circle {...RING} stroke={dark.greenBright} strokeLinecap="round" strokeDasharray="78 400" />
      </Svg>
    </MovingView>
    <View style={styles.mark}>
      <Mark scale={size / SIDE} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  mark: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
