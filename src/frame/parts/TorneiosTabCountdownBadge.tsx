import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { formatTorneiosTabCountdown } from '../model/torneiosBadgeRules';

interface TorneiosTabCountdownBadgeProps {
  remainingMs: number;
  isActive?: boolean;
}

/** A second that has begun counts, as in the tournament's own countdowns on the same screen. */
const wholeSeconds = (ms: number) => Math.ceil(ms / 1000) * 1000;

export const TorneiosTabCountdownBadge = ({
  remainingMs,
  isActive = false,
}: TorneiosTabCountdownBadgeProps) => (
  <View style={[styles.pill, useIsLowWindow() && styles.beforeLabel, isActive && styles.belowMarker]}>
    <Text numberOfLines={1} style={styles.text}>
      {formatTorneiosTabCountdown(wholeSeconds(remainingMs))}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    top: -9,
    right: -21,
    zIndex: 1,
    height: 15,
    paddingHorizontal: 2,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: dark.greenBright,
    backgroundColor: '#0F2A18',
    pointerEvents: 'none',
  },
  // On a phone that lies the label begins beside the icon.
  beforeLabel: { right: -4 },
  belowMarker: { top: -7 },
  text: {
    color: dark.greenBright,
    ...typeset.tiny,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
    letterSpacing: -0.3,
  },
});
