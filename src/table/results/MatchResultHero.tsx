import { Animated, Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { isTablet } from '../../theme/scale';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { joinLastWords } from '../../utils/joinLastWords';
import { MATCH_RESULT_TONES, TIGHT_WINDOW, type MatchResultTone } from './MatchResultSurface';
import { RoundEndConfettiBurst } from './RoundEndConfettiBurst';
import { useEntrance } from './useEntrance';
import { useSpringIn } from './useSpringIn';

const TROPHY: ImageSourcePropType = require('../../../assets/images/trofeu.png');
const SAD_TILE: ImageSourcePropType = require('../../../assets/images/triste.png');

/** How far a winner's ring grows beyond the disc. */
const SWELL = 2;

interface MatchResultHeroProps {
  tone: MatchResultTone;
  kicker: string;
  title: string;
  subtitle?: string;
}

export function MatchResultHero({ tone, kicker, title, subtitle }: MatchResultHeroProps) {
  const isWin = tone === 'win';
  const look = MATCH_RESULT_TONES[tone];
  const scale = useSpringIn(0.6, 5);
  const isTight = useIsLowWindow(TIGHT_WINDOW);
  const swell = useEntrance(DISC_SIDE / (DISC_SIDE + 2 * SWELL), 1200);
  return (
    <View style={[styles.hero, isTight && styles.tightHero]}>
      <View style={[styles.drawing, isTight && styles.smallDrawing]}>
        <Animated.View
          style={[
            styles.halo,
            { backgroundColor: look.disc, borderColor: look.ring },
            isWin && [styles.wonHalo, swell],
          ]}
        />
        <Animated.View style={{ transform: [{ scale }] }}>
          <Image
            source={isWin ? TROPHY : SAD_TILE}
            accessibilityRole="image"
            accessibilityLabel={isWin ? 'Troféu' : 'Rosto triste'}
            style={styles.icon}
          />
        </Animated.View>
        {isWin && <RoundEndConfettiBurst />}
      </View>
      <View style={[styles.texts, isTight && styles.textsBeside]}>
        <Text style={styles.kicker}>{kicker}</Text>
        <DialogTitle style={[styles.title, !isTight && styles.centred, { color: look.title }]}>
          {title}
        </DialogTitle>
        {subtitle && (
          <Text style={[styles.subtitle, !isTight && styles.centred]}>{joinLastWords(subtitle)}</Text>
        )}
      </View>
    </View>
  );
}

const DISC_SIDE = isTablet ? 92 : 72;
const ICON_SIDE = isTablet ? 50 : 38;

const styles = StyleSheet.create({
  hero: { alignItems: 'center', gap: 10, zIndex: 1 },
  tightHero: { flexDirection: 'row', gap: 14 },
  texts: { alignItems: 'center', gap: 2 },
  textsBeside: { flexShrink: 1, alignItems: 'flex-start' },
  drawing: {
    width: DISC_SIDE,
    height: DISC_SIDE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  smallDrawing: { width: 56, height: 56 },
  halo: { ...StyleSheet.absoluteFill, borderRadius: DISC_SIDE / 2, borderWidth: 1.5 },
  wonHalo: { inset: -SWELL, borderRadius: DISC_SIDE / 2 + SWELL },
  icon: { width: ICON_SIDE, height: ICON_SIDE, resizeMode: 'contain' },
  kicker: { color: 'rgba(255,255,255,0.66)', ...typeset.tiny, fontWeight: '700', letterSpacing: 1 },
  title: {
    fontSize: isTablet ? 30 : 24,
    lineHeight: isTablet ? 36 : 30,
    fontWeight: '800',
  },
  subtitle: { color: dark.textLow, ...typeset.hint },
  centred: { textAlign: 'center' },
});
