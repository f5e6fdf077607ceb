import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { TileGroove } from '../../theme/TileGroove';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatPrice } from '../../utils/formatBrl';
import { challengeStakeLabel, type ChatChallenge } from './chatChallenges';

/** "R$ 180,00" fills a half; what is longer gets smaller. */
const FULL_SIZE_LETTERS = 9;
const AMOUNT_SIZE = 24;

interface HalfProps {
  before: string;
  amount: number;
  after: string;
  color: string;
}

function Half({ before, amount, after, color }: HalfProps) {
  const text = formatPrice(amount);
  const fontSize = AMOUNT_SIZE * Math.min(1, FULL_SIZE_LETTERS / text.length);
  return (
    <View style={styles.half}>
      <Text style={styles.before}>{before}</Text>
      <Text numberOfLines={1} style={[styles.amount, { color, fontSize }]}>
        {text}
      </Text>
      <Text style={styles.after}>{after}</Text>
    </View>
  );
}

/** The line about the stake, laid out on a tile. */
export const ChallengeStakeTile = ({ betAmount, prizeAmount }: ChatChallenge) => {
  const label = challengeStakeLabel(betAmount, prizeAmount);
  return (
    <View accessible accessibilityLabel={label}>
      {betAmount > 0 ? (
        <IvoryTile edgeRight={1} edgeBelow={3} style={styles.tile}>
          <Half before="Entrada" amount={betAmount} after="cada" color={ivory.ink} />
          <TileGroove inset={10} pinSize={9} />
          <Half before="Prêmio" amount={prizeAmount} after="para quem vencer" color={ivory.prize} />
        </IvoryTile>
      ) : (
        <IvoryTile edgeRight={1} edgeBelow={3} style={[styles.tile, styles.freeTile]}>
          <Text style={styles.free}>{label}</Text>
        </IvoryTile>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  tile: { height: 96, flexDirection: 'row', marginBottom: 3, borderRadius: 12 },
  half: { flex: 1, paddingTop: 12, paddingRight: 15 },
  before: { color: ivory.label, ...typeset.small, fontWeight: '700', textAlign: 'right' },
  amount: {
    lineHeight: 32,
    fontWeight: '800',
    letterSpacing: -0.5,
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
  },
  after: { color: ivory.label, ...typeset.small, fontWeight: '600', textAlign: 'right' },
  freeTile: { height: 56, alignItems: 'center', justifyContent: 'center' },
  free: { color: ivory.ink, ...typeset.label, fontWeight: '700', textAlign: 'center' },
});
