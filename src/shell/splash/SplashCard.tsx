import { useEffect, useRef } from 'react';
import { ActivityIndicator, Animated, Platform, StyleSheet, View } from 'react-native';
import { useNativeDriver } from '../../theme/motion/animateTo';
import { isTablet } from '../../theme/scale';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { SplashPicture } from './SplashPicture';
import { FELT, LOGO, TILES } from './splashPictures';
import { SplashTile } from './SplashTile';

/** The card is drawn for phones; a tablet shows it larger, with the logo at its own size. */
const GROWTH = isTablet ? 420 / 260 : 1;
const LOGO_SIZE = isTablet ? { width: 320, height: 80 } : { width: 200, height: 50 };

/** A page has been blank for long enough; on the phone the launch splash stood there before. */
const FADES_IN = Platform.OS !== 'web';

const grown = (size: number) => Math.round(size * GROWTH);

const SIDE_TILE = { width: grown(45), height: grown(80), bob: 4 };
const MIDDLE_TILE = { width: grown(56), height: grown(100), bob: 8 };

/** A small table under the lamp, with three tiles that wait with the player. */
export function SplashCard() {
  const opacity = useRef(new Animated.Value(FADES_IN ? 0 : 1)).current;
  const size = useRef(new Animated.Value(0.92)).current;
  useEffect(() => {
    const entrance = Animated.parallel([
      Animated.timing(opacity, { toValue: 1, duration: 700, useNativeDriver }),
      Animated.spring(size, { toValue: 1, friction: 6, tension: 80, useNativeDriver }),
    ]);
    entrance.start();
    return () => entrance.stop();
  }, [opacity, size]);

  return (
    <Animated.View style={[styles.card, { opacity, transform: [{ scale: size }] }]}>
      <SplashPicture source={FELT} style={styles.felt} />
      <SplashPicture
        source={LOGO}
        accessible
        style={styles.logo}
        accessibilityRole="image"
        accessibilityLabel="Pedravox"
      />
      <View style={styles.tiles}>
        <SplashTile picture={TILES[0]} tilt="-10deg" {...SIDE_TILE} />
        <SplashTile picture={TILES[1]} tilt="0deg" {...MIDDLE_TILE} />
        <SplashTile picture={TILES[2]} tilt="10deg" {...SIDE_TILE} />
      </View>
      <View style={styles.loading}>
        <ActivityIndicator color="#22C55E" size={isTablet ? 'large' : 'small'} />
        <Text style={styles.loadingText}>Carregando...</Text>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: grown(260),
    height: grown(354),
    alignItems: 'center',
    overflow: 'hidden',
    borderRadius: 24,
    borderWidth: 2,
    borderColor: 'rgba(255,236,190,0.16)',
    backgroundColor: '#0A2A1A',
  },
  felt: { position: 'absolute', left: '-30%', top: '-30%', width: '160%', height: '160%' },
  logo: { ...LOGO_SIZE, marginTop: grown(30) },
  tiles: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: grown(17),
  },
  loading: {
    width: '100%',
    height: grown(56),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    backgroundColor: 'rgba(2,14,8,0.58)',
  },
  loadingText: { color: dark.textQuiet, fontSize: isTablet ? 20 : 14, fontWeight: '600' },
});
