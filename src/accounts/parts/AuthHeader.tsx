import { useEffect, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { peekPendingInviteToken } from '../../referral/pendingInvite';
import { SegmentedTiles } from '../../theme/fields/SegmentedTiles';
import { Text } from '../../theme/Text';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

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

/** A friend's link has led here, and nothing else on the way in speaks of it. */
function InviteNote() {
  const [isInvited, setIsInvited] = useState(false);
  useEffect(() => {
    peekPendingInviteToken().then(
      (token) => setIsInvited(token !== null),
      () => undefined,
    );
  }, []);
  return isInvited && <Text style={styles.invite}>Um convite para jogar espera por você.</Text>;
}

/** The same on both screens and in the same place: only the ivory tile seems to move. */
export const AuthTabs = ({ current }: { current: 'Login' | 'Register' }) => (
  <View style={styles.tabs}>
    <InviteNote />
    <SegmentedTiles
      options={TABS}
      value={current}
      onChange={(route) => openRoute(route)}
      role="tab"
      accessibilityLabel="Entrar ou criar conta"
    />
  </View>
);

const styles = StyleSheet.create({
  logo: { alignSelf: 'center', width: 176, height: 150, marginTop: 52, marginBottom: 32 },
  smallLogo: { width: 132, height: 112, marginTop: 32, marginBottom: 24 },
  tabs: { marginBottom: 16 },
  // Between logo and tabs, where there is room: nothing moves when it comes.
  invite: {
    position: 'absolute',
    bottom: '100%',
    left: 0,
    right: 0,
    paddingBottom: 6,
    color: ivory.link,
    ...typeset.row,
    fontWeight: '600',
    textAlign: 'center',
  },
});
