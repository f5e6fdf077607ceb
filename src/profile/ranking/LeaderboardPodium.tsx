import { StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { podiumSteps, type LeaderboardRow } from './leaderboard';
import { NicknameWithVerified } from '../parts/NicknameWithVerified';
import { counted } from '../../utils/counted';
import { placeColor } from './placeColor';
import { RankingPortrait } from './RankingPortrait';

const STEP_HEIGHTS: Partial<Record<number, number>> = { 1: 88, 2: 64 };
const LOWEST_STEP = 52;

function PodiumItem({ row, place }: { row: LeaderboardRow; place: number }) {
  const color = placeColor(place);
  const isFirst = place === 1;
  return (
    <View accessible style={styles.item}>
      <RankingPortrait row={row} size={40} />
      <NicknameWithVerified
        name={row.name}
        verified={row.isVerified}
        textStyle={isFirst ? styles.firstName : styles.name}
        style={styles.nameRow}
      />
      <Text style={[styles.points, { color }]}>{counted(row.points, 'pt', 'pts')}</Text>
      <Gradient
        colors={ivory.face}
        locations={[0, 0.65, 1]}
        start={{ x: 0.25, y: 0 }}
        end={{ x: 0.75, y: 1 }}
        style={[styles.step, { height: STEP_HEIGHTS[place] ?? LOWEST_STEP, borderColor: color }]}
      >
        <Text style={styles.place}>{`${place}º`}</Text>
        <View style={styles.pips}>
          {[1, 2, 3].map((pip) => pip <= place && <View key={pip} style={styles.pip} />)}
        </View>
      </Gradient>
    </View>
  );
}

/** The first three, on steps of ivory. */
export const LeaderboardPodium = ({ rows }: { rows: readonly LeaderboardRow[] }) => (
  <View>
    <Text accessibilityRole="header" style={styles.title}>
      Pódio
    </Text>
    <View style={styles.items}>
      {podiumSteps(rows).map(({ row, place }, index) => (
        <PodiumItem key={index} row={row} place={place} />
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  title: { marginTop: 12, color: dark.text, ...typeset.money, fontWeight: '800' },
  items: { flexDirection: 'row', alignItems: 'flex-end', gap: 8, paddingTop: 26, paddingHorizontal: 4 },
  item: { flex: 1, minWidth: 0, alignItems: 'center' },
  nameRow: { marginTop: 6 },
  name: typeset.hint,
  firstName: typeset.label,
  points: {
    marginTop: 1,
    marginBottom: 7,
    ...typeset.hint,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
  },
  step: {
    width: '80%',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    borderBottomLeftRadius: 4,
    borderBottomRightRadius: 4,
  },
  place: { color: ivory.ink, ...typeset.title },
  pips: { flexDirection: 'row', gap: 4, marginTop: 3 },
  pip: { width: 7, height: 7, borderRadius: 4, backgroundColor: ivory.ink },
});
