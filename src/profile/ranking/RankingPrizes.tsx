import { Image, StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { RankingPrize } from './leaderboard';
import { placeColor } from './placeColor';

/** Club coins for the first ones. */
export const RankingPrizes = ({ prizes }: { prizes: readonly RankingPrize[] }) => (
  <View style={styles.card}>
    <Image source={require('../../../assets/club/moeda.png')} style={styles.coin} />
    <Text style={styles.title}>Prêmios do ranking</Text>
    <View>
      {prizes.map(({ place, coins }, index) => (
        <Text key={index} style={styles.prize}>
          <Text style={[styles.place, { color: placeColor(place) }]}>{`${place}º`}</Text>
          <Text style={styles.dot}> · </Text>
          {`${coins} moedas`}
        </Text>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 9,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  coin: { width: 22, height: 22 },
  title: { flex: 1, color: dark.text, ...typeset.row, fontWeight: '700' },
  prize: {
    color: colors.gold,
    ...typeset.hint,
    fontWeight: '600',
    textAlign: 'right',
    fontVariant: ['tabular-nums'],
  },
  place: { fontWeight: '800' },
  dot: { color: '#9DB3A5' },
});
