import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useNow } from '../../theme/useNow';
import {
  countdownProgress,
  countdownSecondsFromRemainingMs,
  remainingPresentationMs,
} from '../motion/roundPacing';
import type { RoundBanner } from '../rules/resultTypes';

interface NextRoundCountdownProps {
  banner: RoundBanner;
  serverOffsetMs: number;
  style?: StyleProp<ViewStyle>;
}

const TICK_MS = 100;

/** Nothing follows the last round. */
export function NextRoundCountdown({ banner, serverOffsetMs, style }: NextRoundCountdownProps) {
  const { matchOver, presentationStartedAt, presentationEndsAt } = banner;
  const now = useNow(!matchOver && !prefersReducedMotionSync(), TICK_MS);
  if (matchOver) return null;
  const remainingMs = remainingPresentationMs(presentationEndsAt, now, serverOffsetMs);
  const share = countdownProgress(remainingMs, presentationEndsAt - presentationStartedAt);
  return (
    <View style={style}>
      <Text style={styles.text}>Próxima rodada em {countdownSecondsFromRemainingMs(remainingMs)}…</Text>
      <View style={styles.track}>
        <View style={[styles.left, { width: `${share * 100}%` }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  text: {
    color: dark.textQuiet,
    ...typeset.row,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
  },
  track: {
    height: 4,
    marginTop: 8,
    overflow: 'hidden',
    borderRadius: 2,
    backgroundColor: 'rgba(255,255,255,0.16)',
  },
  left: { height: 4, borderRadius: 2, backgroundColor: dark.textSecond },
});
