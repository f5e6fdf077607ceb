import { StyleSheet, View } from 'react-native';
import { Text } from '../theme/Text';
import { colors, ivory } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { useMomentsStore } from './moments.store';

/** What becomes of a picture that has just been taken. */
export function MomentCaptureFeedback() {
  const feedback = useMomentsStore((state) => state.feedback);
  const hasFailed = feedback?.tone === 'error';
  return (
    // Stands there while empty too: screen readers announce only regions they know.
    <View accessibilityLiveRegion="polite" collapsable={false} style={styles.region}>
      {feedback && (
        <View style={[styles.pill, hasFailed && styles.failed]}>
          <Text numberOfLines={2} style={[styles.text, hasFailed && styles.failedText]}>
            {feedback.tone === 'ok' && '✓ '}
            {feedback.text}
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  region: { pointerEvents: 'none' },
  pill: {
    maxWidth: 220,
    minHeight: 26,
    justifyContent: 'center',
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 13,
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.28)',
    backgroundColor: '#0C1812',
  },
  failed: { borderColor: colors.error, backgroundColor: '#2A1010' },
  text: { color: ivory.link, ...typeset.small, fontWeight: '600', textAlign: 'center' },
  failedText: { color: '#FECACA' },
});
