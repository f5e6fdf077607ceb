import { Image, StyleSheet, useWindowDimensions } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { SegmentedTiles } from '../../theme/fields/SegmentedTiles';

const SMALL_LOGO_BELOW = 720;

const TABS = [
  { value: 'Login', label: 'Entrar' },
  { value: 'Register', label: 'Criar conta' },
] as const;

export function AuthLogo() {
  const { height } = useWindowDimensions();
  return (
    <Image
      source={require('../../../assets/images/logo-stacked.png')}
      style={[styles.logo, height < SMALL_LOGO_BELOW && styles.smallLogo]}
      accessibilityRole="image"
      accessibilityLabel="Pedravox"
    />
  );
}

/** The same on both screens and in the same place: only the ivory tile seems to move. */
export const AuthTabs = ({ current }: { current: 'Login' | 'Register' }) => (
  <SegmentedTiles
    options={TABS}
    value={current}
    onChange={(route) => openRoute(route)}
    role="tab"
    accessibilityLabel="Entrar ou criar conta"
    style={styles.tabs}
  />
);

const styles = StyleSheet.create({
  logo: { alignSelf: 'center', width: 176, height: 150, marginTop: 52, marginBottom: 32 },
  smallLogo: { width: 132, height: 112, marginTop: 32, marginBottom: 24 },
  tabs: { marginBottom: 16 },
});
