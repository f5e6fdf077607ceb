import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { PaintedSurface } from '../../theme/PaintedSurface';
import { Text } from '../../theme/Text';
import { TileGroove } from '../../theme/TileGroove';
import { ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import type { TournamentOutcome } from '../../navigation/routes';
import type { TournamentResultView } from './resultView';

/** Amounts with a thousands dot have less room than they need. */
const LONG_FROM_BRL = 1000;

const PAINT_STOPS = [0, 0.55, 1] as const;
const GOLD = ['#44360F', '#2E250C', '#1E190A'] as const;
const RED = ['#3E1F1A', '#2A1613', '#1B100E'] as const;

type PlacingCardProps = Pick<TournamentResultView, 'isChampion' | 'position' | 'field'> &
  Pick<TournamentOutcome, 'prize' | 'isBonus'>;

export const PlacingCard = ({ isChampion, position, field, prize, isBonus }: PlacingCardProps) => (
  <PaintedSurface
    colors={isChampion ? GOLD : RED}
    locations={PAINT_STOPS}
    style={[styles.frame, isChampion && styles.gold]}
  >
    <IvoryTile edgeRight={1} edgeBelow={3} style={styles.tile}>
      <View accessible style={styles.half}>
        <Text style={styles.label}>Posição final</Text>
        <Text style={[styles.value, isChampion && styles.championPlace]}>
          {position}
          <Text style={styles.field}>{field}</Text>
        </Text>
      </View>
      <TileGroove inset={10} pinSize={9} />
      <View accessible style={styles.half}>
        <Text style={styles.label}>{isBonus && prize > 0 ? 'Prêmio em bônus' : 'Prêmio'}</Text>
        <Text
          numberOfLines={1}
          style={[
            styles.value,
            prize > 0 ? styles.prize : styles.none,
            prize >= LONG_FROM_BRL && styles.longPrize,
          ]}
        >
          {prize > 0 ? formatBrl(prize) : '—'}
        </Text>
      </View>
    </IvoryTile>
  </PaintedSurface>
);

const styles = StyleSheet.create({
  frame: {
    alignSelf: 'stretch',
    marginVertical: 24,
    paddingTop: 10,
    paddingHorizontal: 10,
    paddingBottom: 12,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: 'rgba(248,113,113,0.4)',
  },
  gold: { borderColor: 'rgba(250,204,21,0.5)' },
  tile: { height: 80, flexDirection: 'row', borderRadius: radius.md },
  half: { flex: 1, minWidth: 0, alignItems: 'flex-end', justifyContent: 'center', paddingRight: 16 },
  label: { color: ivory.label, ...typeset.small, fontWeight: '700' },
  value: {
    // A smaller text within makes its line higher in a browser.
    height: 26,
    color: ivory.ink,
    ...typeset.title,
    letterSpacing: -0.3,
    fontVariant: ['tabular-nums'],
  },
  championPlace: { color: '#805600' },
  field: { color: ivory.label, ...typeset.label, fontWeight: '700', letterSpacing: 0 },
  prize: { color: ivory.prize },
  longPrize: { ...typeset.label, lineHeight: 26, letterSpacing: -0.5 },
  none: { color: '#665D4A' },
});
