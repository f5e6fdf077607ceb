import Clock from 'lucide-react-native/icons/clock';
import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useGameStore } from '../../store/game.store';
import { Glow } from '../../theme/Glow';
import { Icon } from '../../theme/icons';
import { PaintedSurface } from '../../theme/PaintedSurface';
import { Text } from '../../theme/Text';
import { colors, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useNow } from '../../theme/useNow';
import type { ClubChallengesSnapshot } from '../clubChallengeRecord';
import { CHALLENGE_COLORS } from './challengeColors';
import { formatCountdown } from './challengeDays';
import { isChallengeDone } from './challengeRules';
import { heroTexts } from './challengeScreen';
import { joinLastWords } from '../../utils/joinLastWords';
import { DominoMascot } from './DominoMascot';
import { Spark } from './Spark';
import { StampArt } from './StampArt';

const TICK_MS = 30_000;
/** Beside the mascot larger letters would break words. */
const GROWTH = 1.15;
const { text, turquoise, yellow } = CHALLENGE_COLORS;

const Pill = ({ sign, children }: { sign: ReactNode; children: ReactNode }) => (
  <View style={styles.pill}>
    {sign}
    <Text style={styles.pillText}>{children}</Text>
  </View>
);

/** The day ends by the server's clock. */
function Countdown({ isDone, resetsAt }: { isDone: boolean; resetsAt: string }) {
  const now = useNow(true, TICK_MS) + useGameStore((state) => state.serverOffsetMs);
  return (
    <Pill sign={<Icon icon={Clock} size={14} color={text} strokeWidth={2.2} />}>
      {isDone ? 'Próximo desafio em ' : 'Termina em '}
      <Text style={styles.strong}>{formatCountdown(resetsAt, now)}</Text>
    </Pill>
  );
}

/** The banner of the day, or of the passport. */
export function ChallengeHero({ view }: { view: ClubChallengesSnapshot }) {
  const { kicker, seals, subtitle, title } = heroTexts(view);
  const isDone = view.today !== null && isChallengeDone(view.today);
  return (
    <PaintedSurface
      colors={seals ? ['#6E3350', '#4B3A86', '#234480'] : ['#0D5A52', '#17456F', '#35386F']}
      locations={[0, 0.52, 1]}
      style={styles.hero}
    >
      <View style={styles.scene}>
        <Glow color={yellow} size={280} strength={0.3} style={styles.glowAbove} />
        <Glow color={turquoise} size={240} strength={0.26} style={styles.glowBelow} />
        <Image
          source={require('../../../assets/club/calcada.png')}
          accessible={false}
          resizeMode="stretch"
          style={styles.pavement}
        />
        <Image source={require('../../../assets/club/lampada.png')} accessible={false} style={styles.lamp} />
        <DominoMascot size={78} mood={isDone ? 'cheer' : 'happy'} floats style={styles.mascot} />
      </View>
      <View style={styles.texts}>
        <View style={styles.kickerRow}>
          <Spark size={12} color={yellow} />
          <Text style={styles.kicker}>{kicker}</Text>
        </View>
        <Text
          numberOfLines={3}
          maxFontSizeMultiplier={GROWTH}
          accessibilityRole="header"
          style={styles.title}
        >
          {joinLastWords(title)}
        </Text>
        <Text numberOfLines={3} maxFontSizeMultiplier={GROWTH} style={styles.subtitle}>
          {joinLastWords(subtitle)}
        </Text>
      </View>
      <View style={styles.pills}>
        <Countdown isDone={isDone} resetsAt={view.resetsAt} />
        {seals && <Pill sign={<StampArt size={16} />}>{seals}</Pill>}
      </View>
    </PaintedSurface>
  );
}

const styles = StyleSheet.create({
  hero: { paddingVertical: 14, paddingHorizontal: 16, borderRadius: radius.lg },
  scene: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  glowAbove: { position: 'absolute', right: -110, top: -120 },
  glowBelow: { position: 'absolute', left: -110, bottom: -130 },
  pavement: { position: 'absolute', left: 0, bottom: 0, width: '100%', height: 72 },
  lamp: { position: 'absolute', right: -18, top: 0, width: 120, height: 150 },
  // Under the lamp, however high the texts are.
  mascot: { position: 'absolute', right: 18, top: 56 },
  texts: { paddingRight: 62 },
  kickerRow: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  kicker: { flexShrink: 1, color: yellow, ...typeset.tiny, fontWeight: '700', letterSpacing: 0.5 },
  title: {
    marginTop: 6,
    color: colors.textPrimary,
    fontSize: 24,
    lineHeight: 28,
    fontWeight: '800',
    letterSpacing: -0.2,
    textTransform: 'uppercase',
  },
  subtitle: { marginTop: 5, color: text, ...typeset.hint },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12 },
  pill: {
    height: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 9,
    paddingRight: 11,
    borderRadius: 14,
    backgroundColor: 'rgba(4,18,20,0.58)',
  },
  pillText: { color: text, ...typeset.small, fontWeight: '600', fontVariant: ['tabular-nums'] },
  strong: { fontWeight: '800' },
});
