import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import { GrowingTexts, Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { KycWizard } from './useKycWizard';

const NUDGE_MS = 120;

/** What is still missing, or could be added. It stirs when the player wants to go on without it. */
export function KycStepHint({ wizard: { hint, isBlocked, refusals } }: { wizard: KycWizard }) {
  const [nudge] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (refusals === 0 || prefersReducedMotionSync()) return;
    const move = (toValue: number) =>
      Animated.timing(nudge, { toValue, duration: NUDGE_MS / 2, useNativeDriver });
    Animated.sequence([move(4), move(0)]).start();
  }, [nudge, refusals]);

  if (!hint) return null;
  return (
    <Animated.View style={{ transform: [{ translateX: nudge }] }}>
      <GrowingTexts value>
        <Text aria-live="polite" style={[styles.hint, isBlocked && styles.missing]}>
          {hint}
        </Text>
      </GrowingTexts>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  hint: { color: dark.textSecond, ...typeset.hint, fontWeight: '600', textAlign: 'center' },
  missing: { color: colors.warning },
});
