import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import {
  Image,
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
  type ImageSourcePropType,
} from 'react-native';
import { create } from 'zustand';
import { openRoute } from '../../navigation/navigationRef';
import { hasPendingInvite } from '../../referral/pendingInvite';
import { SegmentedTiles } from '../../theme/fields/SegmentedTiles';
import { fetchPictures } from '../../theme/images/fetchPictures';
import { Text } from '../../theme/Text';
import { useTopMargin } from '../../theme/systemInsets';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { joinLastWords } from '../../utils/joinLastWords';

const LOGO: ImageSourcePropType = require('../../../assets/images/logo-stacked.png');
const SMALL_LOGO_BELOW = 720;
const LARGE_LOGO = { width: 176, height: 150, marginTop: 52, marginBottom: 32 };
const SMALL_LOGO = { width: 132, height: 112, marginTop: 32, marginBottom: 24 };

const TABS = [
  { value: 'Login', label: 'Entrar' },
  { value: 'Register', label: 'Criar conta' },
] as const;

fetchPictures(LOGO);

export function AuthLogo() {
  const { height } = useWindowDimensions();
  const { marginTop, ...style } = height < SMALL_LOGO_BELOW ? SMALL_LOGO : LARGE_LOGO;
  return (
    <Image
      source={LOGO}
      style={[styles.logo, style, { marginTop: useTopMargin(marginTop) }]}
      accessibilityRole="image"
      accessibilityLabel="Pedravox"
    />
  );
}

/** A friend's link has led here, and nothing else on the way in speaks of it. */
function InviteNote() {
  const [isInvited] = useState(hasPendingInvite);
  return (
    isInvited && (
      <Text style={styles.invite}>
        {joinLastWords(
          'Um amigo convidou você para jogar.\nConvites valem por pouco tempo: se este expirar, peça outro.',
        )}
      </Text>
    )
  );
}

type Tab = (typeof TABS)[number]['value'];

/** Where the ivory tile lies. Both screens show the same one, so it slides from where the player comes from. */
const useTileTab = create<Tab>(() => 'Login');

/** The same on both screens and in the same place: only the ivory tile moves. */
export function AuthTabs({ current }: { current: Tab }) {
  const tileTab = useTileTab();
  const takeTile = useCallback(() => useTileTab.setState(current, true), [current]);
  // A page shows the screen a moment after it has the focus: only then does it get a width.
  useFocusEffect(useCallback(() => (Platform.OS === 'web' ? undefined : takeTile()), [takeTile]));
  return (
    <View
      style={styles.tabs}
      onLayout={({ nativeEvent: { layout } }) => {
        if (layout.width > 0) takeTile();
      }}
    >
      <InviteNote />
      <SegmentedTiles
        options={TABS}
        value={tileTab}
        onChange={(route) => openRoute(route)}
        role="tab"
        accessibilityLabel="Entrar ou criar conta"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  logo: { alignSelf: 'center' },
  tabs: { marginBottom: 16 },
  invite: {
    marginTop: -12,
    marginBottom: 14,
    color: ivory.link,
    ...typeset.hint,
    fontWeight: '600',
    textAlign: 'center',
  },
});
