import { StyleSheet, View } from 'react-native';
import type { PodiumHonor } from '../../theme/player/podiumHonors';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { placeColor } from '../ranking/placeColor';
import { TitledCard } from './TitledCard';

const HonorLines = ({ honors }: { honors: readonly PodiumHonor[] }) =>
  honors.map(({ place, kind, periodKey }) => (
    <View key={`${kind} ${periodKey} ${place}`} style={styles.honor}>
      <View
        aria-hidden
        importantForAccessibility="no-hide-descendants"
        style={[styles.place, { backgroundColor: placeColor(place) }]}
      >
        <Text style={styles.placeText}>{place}</Text>
      </View>
      <Text style={styles.text}>{`${place}º ${kind === 'WEEK' ? 'semanal' : 'mensal'} · ${periodKey}`}</Text>
    </View>
  ));

interface HonorsCardProps {
  current: readonly PodiumHonor[];
  past: readonly PodiumHonor[];
}

/** The player's places on the podium of the ranking. */
export const HonorsCard = ({ current, past }: HonorsCardProps) => (
  <TitledCard title="Honras atuais">
    {current.length > 0 ? (
      <HonorLines honors={current} />
    ) : (
      <Text style={styles.none}>Nenhum broche temporário ativo.</Text>
    )}
    {past.length > 0 && (
      <>
        <Text accessibilityRole="header" style={styles.pastTitle}>
          Pódios históricos
        </Text>
        <HonorLines honors={past} />
      </>
    )}
  </TitledCard>
);

const styles = StyleSheet.create({
  honor: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 7 },
  place: { width: 22, height: 22, alignItems: 'center', justifyContent: 'center', borderRadius: 6 },
  placeText: { color: ivory.ink, ...typeset.small, fontWeight: '800' },
  text: { flex: 1, color: dark.text, ...typeset.hint },
  none: { marginTop: 4, color: dark.textSecond, ...typeset.small },
  pastTitle: { marginTop: 12, color: dark.text, ...typeset.row, fontWeight: '700' },
});
