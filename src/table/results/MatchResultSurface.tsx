import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { modalCardStyle } from '../../theme/dialogs/modalSizing';
import { FadingScroll } from '../../theme/FadingScroll';
import { Glow } from '../../theme/Glow';
import { Gradient } from '../../theme/Gradient';
import { isTablet } from '../../theme/scale';
import { GrowingTexts } from '../../theme/Text';
import { useIsLowWindow } from '../../theme/useIsLowWindow';

export type MatchResultTone = 'win' | 'loss' | 'neutral';

interface ToneLook {
  ground: readonly [string, string, string];
  border: string;
  glow: string;
  title: string;
  /** Behind the drawing at the top. */
  disc: string;
  ring: string;
}

export const MATCH_RESULT_TONES: Record<MatchResultTone, ToneLook> = {
  win: {
    ground: ['#123A20', '#0D2416', '#0A120D'],
    border: 'rgba(250,204,21,0.5)',
    glow: '#FFD569',
    title: '#facc15',
    disc: 'rgba(3,20,10,0.42)',
    ring: 'rgba(250,204,21,0.55)',
  },
  loss: {
    ground: ['#331A16', '#1E1210', '#100C0B'],
    border: 'rgba(248,113,113,0.45)',
    glow: '#F87171',
    title: '#ffffff',
    disc: 'rgba(20,6,4,0.42)',
    ring: 'rgba(252,165,165,0.45)',
  },
  neutral: {
    ground: ['#1F2B26', '#151D1A', '#0C100E'],
    border: 'rgba(255,255,255,0.3)',
    glow: '#ffffff',
    title: '#ffffff',
    disc: 'rgba(8,12,10,0.42)',
    ring: 'rgba(255,255,255,0.35)',
  },
};

const GLOW_SIDE = 260;
/** Below this height the card is packed closer. */
export const TIGHT_WINDOW = 640;

interface MatchResultSurfaceProps {
  tone: MatchResultTone;
  children: ReactNode;
  /** What leads on: below the rest, or beside it where a phone lies. */
  actions: ReactNode;
}

/** The card of a finished match, lit from above. What does not fit scrolls. */
export function MatchResultSurface({ tone, children, actions }: MatchResultSurfaceProps) {
  const { ground, border, glow } = MATCH_RESULT_TONES[tone];
  const isLow = useIsLowWindow();
  const content = [styles.content, useIsLowWindow(TIGHT_WINDOW) && styles.tight];
  return (
    <View style={[modalCardStyle(), styles.card, isLow && styles.lyingCard, { borderColor: border }]}>
      <Gradient colors={ground} locations={[0, 0.45, 1]} style={StyleSheet.absoluteFill} />
      <Glow color={glow} size={GLOW_SIDE} strength={0.3} style={styles.glow} />
      <GrowingTexts value>
        <View style={isLow ? styles.half : styles.whole}>
          <FadingScroll color={ground[2]} alwaysBounceVertical={false} contentContainerStyle={content}>
            {children}
            {!isLow && actions}
          </FadingScroll>
        </View>
        {isLow && <View style={[content, styles.actions]}>{actions}</View>}
      </GrowingTexts>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { maxWidth: isTablet ? 480 : 420, borderWidth: 1.5 },
  glow: { position: 'absolute', top: -120, left: '50%', marginLeft: -GLOW_SIDE / 2, pointerEvents: 'none' },
  lyingCard: { maxWidth: 640, flexDirection: 'row' },
  whole: { flexShrink: 1 },
  half: { flex: 1 },
  actions: { width: '42%', justifyContent: 'center' },
  content: { alignItems: 'center', gap: isTablet ? 14 : 10, padding: 20 },
  tight: { padding: 16 },
});
