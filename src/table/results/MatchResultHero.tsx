import { useEffect, useState } from 'react';
import { Animated, Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';
import { isTablet } from '../../theme/scale';
import { Text } from '../../theme/Text';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { guardTableAnimation } from '../tableGuards';
import { MATCH_RESULT_TONES, TIGHT_WINDOW, type MatchResultTone } from './MatchResultSurface';
import { RoundEndConfettiBurst } from './RoundEndConfettiBurst';
import { useSpringIn } from './useSpringIn';

const TROPHY: ImageSourcePropType = require('../../../assets/images/trofeu.png');
const SAD_TILE: ImageSourcePropType = require('../../../assets/images/triste.png');
const BREATH_MS = 1200;

/** Goes from 0 to 1 and back, again and again, while `runs` is set. */
function useBreath(runs: boolean): Animated.Value {
  const [breath] = useState(() => new Animated.Value(0));
  useEffect(
    () =>
      guardTableAnimation(() => {
        if (!runs) return undefined;
        const breathe = (toValue: number) =>
          Animated.timing(breath, { toValue, duration: BREATH_MS, useNativeDriver });
        const loop = Animated.loop(Animated.sequence([breathe(1), breathe(0)]));
        loop.start();
        return () => loop.stop();
      }),
    [breath, runs],
  );
  return breath;
}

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
  const isLow = useIsLowWindow();
  const isTight = useIsLowWindow(TIGHT_WINDOW);
  const breath = useBreath(isWin && !prefersReducedMotionSync());
  const between = (from: number, to: number) =>
    breath.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return (
    <View style={[styles.hero, isLow && styles.lyingHero]}>
      <View style={[styles.drawing, isTight && styles.smallDrawing]}>
        <Animated.View
          style={[
            styles.halo,
            { backgroundColor: look.disc, borderColor: look.ring },
            isWin && { opacity: between(0.55, 1), transform: [{ scale: between(1, 1.12) }] },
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
      <View style={[styles.texts, isLow && styles.textsBeside]}>
        <Text style={styles.kicker}>{kicker}</Text>
        <DialogTitle style={[styles.title, { color: look.title }]}>{title}</DialogTitle>
        {subtitle && <Text style={[styles.subtitle, !isLow && styles.centred]}>{subtitle}</Text>}
      </View>
    </View>
  );
}

const DISC_SIDE = isTablet ? 92 : 72;
const ICON_SIDE = isTablet ? 50 : 38;

const styles = StyleSheet.create({
  hero: { alignItems: 'center', gap: 10, zIndex: 1 },
  lyingHero: { flexDirection: 'row', gap: 14 },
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
  icon: { width: ICON_SIDE, height: ICON_SIDE, resizeMode: 'contain' },
  kicker: {
    color: 'rgba(255,255,255,0.66)',
    fontSize: 11,
    lineHeight: 14,
    fontWeight: '700',
    letterSpacing: 1,
  },
  title: {
    fontSize: isTablet ? 30 : 24,
    lineHeight: isTablet ? 36 : 30,
    fontWeight: '800',
    textAlign: 'center',
  },
  subtitle: { color: 'rgba(255,255,255,0.82)', ...typeset.hint },
  centred: { textAlign: 'center' },
});
