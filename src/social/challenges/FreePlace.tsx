import { StyleSheet, View } from 'react-native';
import { DominoTileView } from '../../table/tiles/DominoTileView';
import { FeltBand } from '../../theme/FeltBand';
import { Icon, IconPlus } from '../../theme/icons';
import { dark } from '../../theme/tokens';
import type { SocialAuthor } from '../people/socialAuthor';
import { SocialAvatar } from '../people/SocialAvatar';

const SIDE = 52;

/** The challenger sits at the table already, and has kept a place. */
export const FreePlace = ({ challenger: { avatar, name } }: { challenger: SocialAuthor }) => (
  <FeltBand style={styles.felt}>
    <View style={[styles.place, styles.taken]}>
      <SocialAvatar avatar={avatar} name={name} size={SIDE - 4} />
    </View>
    <View aria-hidden importantForAccessibility="no-hide-descendants">
      <DominoTileView horizontal tile={[5, 5]} box={{ short: 43, long: 76 }} />
    </View>
    <View style={[styles.place, styles.free]}>
      <Icon icon={IconPlus} size={24} strokeWidth={2.4} color="#E8EFEA" />
    </View>
  </FeltBand>
);

const styles = StyleSheet.create({
  felt: { height: 100, gap: 14 },
  place: {
    width: SIDE,
    height: SIDE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIDE / 2,
    borderWidth: 2,
  },
  taken: { borderColor: dark.greenBright },
  free: { borderStyle: 'dashed', borderColor: 'rgba(232,239,234,0.6)' },
});
