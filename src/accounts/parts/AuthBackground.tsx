import type { ReactNode } from 'react';
import { Dimensions, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { fetchPictures } from '../../theme/images/fetchPictures';

const WIDE_FROM = 768;

const NARROW = {
  aspectRatio: 360 / 800,
  picture: require('../../../assets/images/login-bg.jpg'),
  veil: ['rgba(6,10,8,0.72)', 'rgba(6,10,8,0.82)', 'rgba(6,10,8,0.90)'],
} as const;

const WIDE = {
  aspectRatio: 1440 / 900,
  picture: require('../../../assets/images/login-bg-desktop.jpg'),
  veil: ['rgba(6,10,8,0.42)', 'rgba(6,10,8,0.55)', 'rgba(6,10,8,0.66)'],
} as const;

const groundOf = (width: number) => (width >= WIDE_FROM ? WIDE : NARROW);

fetchPictures(groundOf(Dimensions.get('window').width).picture);

/** The square at night, behind everything that leads into the app. */
export function AuthBackground({ children }: { children: ReactNode }) {
  const { width } = useWindowDimensions();
  const { picture, aspectRatio, veil } = groundOf(width);
  return (
    <View style={styles.ground}>
      <Image
        source={picture}
        style={[styles.picture, { aspectRatio }]}
        resizeMode="cover"
        accessible={false}
      />
      <Gradient colors={veil} style={styles.veil} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, minHeight: 0, overflow: 'hidden', backgroundColor: '#060A08' },
  // The lamp hangs at the top: what does not fit is cut off below.
  picture: { position: 'absolute', top: 0, width: '100%', height: 'auto', minHeight: '100%' },
  veil: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
