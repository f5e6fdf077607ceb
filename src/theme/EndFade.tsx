import { StyleSheet } from 'react-native';
import { Gradient, type GradientProps } from './Gradient';
import { useKeyboardOpen } from './useKeyboardOpen';

interface EndFadeProps extends Pick<GradientProps, 'colors'> {
  height: number;
}

/** Over the lower edge of a scroll view that has more below. Android brings the field that is typed into to that edge. */
export const EndFade = ({ colors, height }: EndFadeProps) =>
  !useKeyboardOpen() && <Gradient colors={colors} style={[styles.fade, { height }]} />;

const styles = StyleSheet.create({
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
});
