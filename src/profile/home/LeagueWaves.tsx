import { StyleSheet } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';

const WIDTH = 104;
const HEIGHT = 200;
const LENGTH = 76;
const STEP = 21;

/** Each starts before the left edge and leaves at the right one. */
const WAVES = Array.from(
  { length: Math.ceil(HEIGHT / STEP) },
  (_, index) =>
    `M-32 ${6 + index * STEP}q${LENGTH / 4} 12 ${LENGTH / 2} 0t${LENGTH / 2} 0t${LENGTH / 2} 0t${LENGTH / 2} 0`,
).join('');

/** The square's pavement at the right of a league's card, in the league's colour. */
export const LeagueWaves = ({ color }: { color: string }) => (
  <Svg width={WIDTH} height={HEIGHT} style={styles.waves}>
    <Defs>
      <LinearGradient id="league-waves" gradientUnits="userSpaceOnUse" x1={0} y1={0} x2={WIDTH} y2={0}>
        <Stop offset={0} stopColor={color} stopOpacity={0} />
        <Stop offset={1} stopColor={color} stopOpacity={0.16} />
      </LinearGradient>
    </Defs>
    <Path d={WAVES} fill="none" stroke="url(#league-waves)" strokeWidth={8} />
  </Svg>
);

const styles = StyleSheet.create({
  waves: { position: 'absolute', top: 0, right: 0, pointerEvents: 'none' },
});
