import IdCard from 'lucide-react-native/icons/id-card';
import ScanFace from 'lucide-react-native/icons/scan-face';
import Clock from 'lucide-react-native/icons/clock';
import { StyleSheet, View } from 'react-native';
import { Icon, IconSmartphone, IconTick, IconX } from '../../theme/icons';
import { IvoryTile } from '../../theme/IvoryTile';
import { TileGroove } from '../../theme/TileGroove';
import { ivory } from '../../theme/tokens';
import type { WayPlace, WayState } from './wayPlaces';

export const WAY_ICONS: Record<WayPlace, typeof IconSmartphone> = {
  cpf: IdCard,
  documents: ScanFace,
  phone: IconSmartphone,
};

const SIGNS = {
  done: { icon: IconTick, color: ivory.prize, strokeWidth: 3.2 },
  inReview: { icon: Clock, color: '#8A5200', strokeWidth: 2.4 },
  rejected: { icon: IconX, color: '#B42318', strokeWidth: 3 },
};

export type LaidState = Extract<WayState, keyof typeof SIGNS>;

/** What the player has laid down, and what has become of it. */
export const WayTile = ({ place, state }: { place: WayPlace; state: LaidState }) => (
  <IvoryTile edgeRight={1} style={styles.tile}>
    <View style={styles.half}>
      <Icon icon={WAY_ICONS[place]} size={22} color={ivory.ink} />
    </View>
    <TileGroove inset={6} />
    <View style={styles.half}>
      <Icon {...SIGNS[state]} size={21} />
    </View>
  </IvoryTile>
);

const styles = StyleSheet.create({
  tile: { flexDirection: 'row', width: 86, height: 43, borderRadius: 7 },
  half: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
