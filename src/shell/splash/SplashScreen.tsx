import { Image, StyleSheet, View } from 'react-native';
import { SplashCard } from './SplashCard';
import { useFirstRoute } from './useFirstRoute';

export function SplashScreen() {
  useFirstRoute();
  return (
    <View style={styles.screen}>
      <Image
        source={require('../../../assets/images/login-bg.jpg')}
        style={styles.ground}
        resizeMode="cover"
        accessible={false}
      />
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
