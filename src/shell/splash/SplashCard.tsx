/*
 * Draws the card of the splash: felt, logo, three tiles and a row that says it is loading.
 * `useEntrance` moves the card as a whole, while `useArrival` gets the list of pictures and gives
 * one style that felt, logo and tiles share. The loading row does without that style, so it does
 * not depend on the pictures.
 */
import { StyleSheet, View } from 'react-native';
import { MovingView } from '../../theme/motion/MovingView';
import { isTablet } from '../../theme/scale';
import { Spinner } from '../../theme/Spinner';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { SplashPicture } from './SplashPicture';
import { FELT, LOGO, TILES } from './splashPictures';
import { SplashTile } from './SplashTile';
import { useArrival } from './useArrival';
import { useEntrance } from './useEntrance';

/**
 * Made once, outside the component, so the hook gets the same array at each render.
 */
const PICTURES = [FELT, LOGO, ...TILES];

/** The card is drawn for phones; a tablet shows it larger, with the logo at its own size. */
const GROWTH = isTablet ? 420 / 260 : 1;
/**
 * Scaled like the rest, the logo would come to 323 by 81 on a tablet.
 */
const LOGO_SIZE = isTablet ? { width: 320, height: 80 } : { width: 200, height: 50 };

/**
 * Rounds to whole units: on a tablet 45 becomes 73 and 354 becomes 572, on a phone both stay as
 * they are.
 */
const grown = (size: number) => Math.round(size * GROWTH);

/**
 * `bob` is the same on both devices, as it does not go through `grown`.
 */
const SIDE_TILE = { width: grown(45), height: grown(80), bob: 4 };
const MIDDLE_TILE = { width: grown(56), height: grown(100), bob: 8 };

/** A small table under the lamp, with three tiles that wait with the player. */
export function SplashCard() {
  const entrance = useEntrance();
  const coming = useArrival(PICTURES);
  return (
    <MovingView ref={entrance.ref} style={[styles.card, entrance.style]}>
      <SplashPicture source={FELT} style={[styles.felt, coming]} />
      <SplashPicture
        source={LOGO}
        accessible
        style={[styles.logo, coming]}

        accessibilityRole="image"
        accessibilityLabel="Pedravox"
      />
      <View style={[styles.tiles, coming]}>
        <SplashTile picture={TILES[0]} tilt="-10deg" {...SIDE_TILE} />
        <SplashTile picture={TILES[1]} tilt="0deg" {...MIDDLE_TILE} />
        <SplashTile picture={TILES[2]} tilt="10deg" {...SIDE_TILE} />
      </View>
      <View style={styles.loading}>
        <Spinner isTold color="#22C55E" size={isTablet ? 'large' : 'small'} />
        <Text style={styles.loadingText}>Carregando...</Text>
      </View>
    </MovingView>
  );
}

/**
 * The felt reaches 30% past each edge, and `overflow` cuts it off at the rounded border. It is
 * positioned absolutely and takes no room, so on a phone the tiles get 354 - 4 - 30 - 50 - 56 =
 * 214 of the height.
 */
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
