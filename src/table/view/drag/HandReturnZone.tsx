import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Gradient } from '../../../theme/Gradient';
import { IconChevronDown, IconChevronUp } from '../../../theme/icons';
import { animateTo } from '../../../theme/motion/animateTo';
import { Text } from '../../../theme/Text';
import { colors, fonts, radius } from '../../../theme/tokens';
import type { DragAxis } from './dragGeometry';

interface HandReturnZoneProps {
  axis: DragAxis;
  /** From the top of the drag layer. */
  lineY: number;
  /** The dragged tile would go back to the hand. */
  active: boolean;
  showHint: boolean;
  reducedMotion: boolean;
}

const APPEAR_MS = 160;
const ENGAGE_MS = 120;
const SHADE = 'rgba(0,0,0,0.16)';
const LINE = ['rgba(255,255,255,0)', 'rgba(255,255,255,0.34)', 'rgba(255,255,255,0)'] as const;

/** 0 to 1 and back. */
function useFade(isOn: boolean, durationMs: number, reducedMotion: boolean): Animated.Value {
  const [value] = useState(() => new Animated.Value(0));
  useEffect(
    () => animateTo(value, isOn ? 1 : 0, reducedMotion ? 0 : durationMs),
    [value, isOn, durationMs, reducedMotion],
  );
  return value;
}

/** The hand as a place to put the tile back. */
export function HandReturnZone({ axis, lineY, active, showHint, reducedMotion }: HandReturnZoneProps) {
  const appearance = useFade(true, APPEAR_MS, reducedMotion);
  const engagement = useFade(active, ENGAGE_MS, reducedMotion);
  const isBelow = axis === 'up';
  const column = isBelow ? 'column' : 'column-reverse';
  const Chevron = isBelow ? IconChevronDown : IconChevronUp;
  const shade = (
    <View style={[StyleSheet.absoluteFill, { flexDirection: column }]}>
      <Gradient
        colors={['rgba(0,0,0,0)', SHADE]}
        start={{ x: 0, y: isBelow ? 0 : 1 }}
        end={{ x: 0, y: isBelow ? 1 : 0 }}
        style={styles.softEdge}
      />
      <View style={styles.shade} />
    </View>
  );

  return (
    <Animated.View
      style={[
        styles.zone,
        isBelow ? { top: lineY, bottom: 0 } : { top: 0, height: lineY },
        { flexDirection: column, opacity: appearance },
      ]}
    >
      {shade}
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: engagement }]}>{shade}</Animated.View>
      <Gradient colors={LINE} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.line} />
      {showHint && (
        <Animated.View
          style={[
            styles.hint,
            {
              opacity: engagement.interpolate({ inputRange: [0, 1], outputRange: [0.82, 1] }),
              transform: [{ scale: engagement.interpolate({ inputRange: [0, 1], outputRange: [1, 1.04] }) }],
            },
          ]}
        >
          <Chevron size={16} />
          <Text numberOfLines={1} style={styles.hintText}>
            Solte aqui para voltar à mão
          </Text>
        </Animated.View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  zone: { position: 'absolute', left: 0, right: 0 },
  softEdge: { height: 32 },
  shade: { flex: 1, backgroundColor: SHADE },
  line: { height: 1, marginHorizontal: 24 },
  hint: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 6,
    marginVertical: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: radius.full,
    backgroundColor: 'rgba(2,14,8,0.72)',
  },
  hintText: { color: colors.textPrimary, fontSize: fonts.sizes.sm, fontWeight: '600' },
});
