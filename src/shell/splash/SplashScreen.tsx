import { StyleSheet, View } from 'react-native';
import { SplashCard } from './SplashCard';
import { SplashPicture } from './SplashPicture';
import { GROUND } from './splashPictures';
import { useArrival } from './useArrival';
import { useFirstRoute } from './useFirstRoute';

const PICTURES = [GROUND];

export function SplashScreen() {
  useFirstRoute();
  const coming = useArrival(PICTURES);
  return (
    <View style={styles.screen}>
      <SplashPicture source={GROUND} style={[styles.ground, coming]} resizeMode="cover" />
      <View style={styles.veil} />
      <SplashCard />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#06120B' },
  ground: {
    position: 'absolute',
    top: 0,
    width: '100%',
    height: 'auto',
    minHeight: '100%',
    aspectRatio: 360 / 800,
  },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(4,20,12,0.66)' },
});
