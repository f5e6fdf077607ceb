import { Animated, StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { FadeIn } from '../../theme/motion/FadeIn';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { RoundPhase } from '../motion/roundPacing';
import type { RoundBanner } from '../rules/resultTypes';
import { useTableLayout } from '../view/layout/TableLayoutProvider';
import { NextRoundCountdown } from './NextRoundCountdown';
import { RevealedHandsGrid } from './RevealedHandsGrid';
import type { RoundViewer } from './roundResultTexts';
import { TrancaVerdict } from './TrancaVerdict';
import { useEntrance } from './useEntrance';

interface TrancaCardProps {
  banner: RoundBanner;
  viewer: RoundViewer;
  phase: RoundPhase;
  serverOffsetMs: number;
}

/** Below these heights the card is packed closer, and then has its hands beside the words. */
const TIGHT_WINDOW = 640;
const LOW_WINDOW = 480;

/** A blocked round: first the news, then every hand, at last who has won. Each has its place from the start. */
export function TrancaCard({ banner, viewer, phase, serverOffsetMs }: TrancaCardProps) {
  const entrance = useEntrance(0.94, 360);
  const { height } = useTableLayout();
  const isOpen = phase !== 'tranca-open';
  const isWide = Boolean(banner.playerHands?.length) && height < LOW_WINDOW;
  return (
    <Animated.View
      style={[styles.card, height < TIGHT_WINDOW && styles.tight, isWide && styles.wide, entrance]}
    >
      <Gradient
        colors={['#1D2A24', dark.cardHi, dark.card]}
        locations={[0, 0.45, 1]}
        start={{ x: 0.3, y: 0 }}
        end={{ x: 0.7, y: 1 }}
        style={styles.ground}
      />
      {isWide && (
        <FadeIn isHere={isOpen} style={styles.beside}>
          <RevealedHandsGrid banner={banner} viewer={viewer} inOneRow />
        </FadeIn>
      )}
      <View style={isWide && styles.words}>
        <Text accessibilityRole="header" style={styles.title}>
          JOGO TRANCADO
        </Text>
        <FadeIn isHere={isOpen}>
          {viewer.isDuo && <Text style={styles.rule}>vence a menor soma</Text>}
          {!isWide && <RevealedHandsGrid banner={banner} viewer={viewer} />}
        </FadeIn>
        <FadeIn isHere={phase === 'finale'}>
          <TrancaVerdict banner={banner} viewer={viewer} />
          <NextRoundCountdown banner={banner} serverOffsetMs={serverOffsetMs} style={styles.countdown} />
        </FadeIn>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '94%',
    maxWidth: 440,
    marginBottom: 24,
    padding: 20,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.card,
  },
  tight: { marginBottom: 0, paddingVertical: 12 },
  wide: { maxWidth: 720, flexDirection: 'row', alignItems: 'center', gap: 20 },
  beside: { flex: 1 },
  words: { width: 212 },
  ground: { ...StyleSheet.absoluteFill, borderRadius: 15 },
  title: {
    color: colors.textPrimary,
    ...typeset.title,
    letterSpacing: 0.3,
    marginBottom: 8,
    textAlign: 'center',
  },
  rule: { color: dark.textSecond, ...typeset.hint, textAlign: 'center' },
  countdown: { marginTop: 16 },
});
