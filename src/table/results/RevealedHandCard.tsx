import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { DominoTileView } from '../tiles/DominoTileView';
import type { RevealedHand } from '../rules/resultTypes';

interface RevealedHandCardProps {
  hand: RevealedHand;
  name: string;
  /** Where the player holds several hands. */
  handName?: string;
  isLowest: boolean;
}

export const RevealedHandCard = ({ hand, name, handName, isLowest }: RevealedHandCardProps) => (
  <View style={[styles.card, isLowest && styles.lowest]}>
    {isLowest && (
      <View style={styles.chipLine}>
        <IvoryTile style={styles.chip}>
          <Text style={styles.chipText}>MENOR MÃO</Text>
        </IvoryTile>
      </View>
    )}
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
    {handName && <Text style={styles.handName}>{handName}</Text>}
    <View style={styles.tiles}>
      {hand.hand.map((tile) => (
        <DominoTileView key={tile.join()} tile={tile} size="xxs" />
      ))}
    </View>
    <Text style={styles.pips}>
      {hand.pips}
      {isLowest && ' ★'}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  // The thicker border of the lowest hand takes its room from the padding.
  card: {
    alignItems: 'center',
    paddingTop: 16,
    paddingBottom: 10,
    paddingHorizontal: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  lowest: {
    paddingTop: 15,
    paddingBottom: 9,
    paddingHorizontal: 7,
    borderWidth: 2,
    borderColor: dark.greenBright,
  },
  chipLine: { position: 'absolute', top: -11, left: -20, right: -20, alignItems: 'center' },
  chip: { height: 18, justifyContent: 'center', paddingHorizontal: 8, borderRadius: 6 },
  chipText: { color: ivory.ink, ...typeset.tiny, fontWeight: '800' },
  name: { color: colors.textPrimary, ...typeset.small, fontWeight: '700' },
  handName: { color: dark.textSecond, ...typeset.tiny },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 5, marginVertical: 10 },
  pips: { color: colors.textPrimary, ...typeset.title, fontVariant: ['tabular-nums'] },
});
