import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconChevronRight, IconTrophy } from '../../theme/icons';
import { Panel } from '../../theme/Panel';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { AchievementDisplayRow } from '../achievements/achievementRecords';
import { AchievementCell } from './AchievementCell';

interface ProfileAchievementsProps {
  /** Null while they are on their way. */
  picks: AchievementDisplayRow[] | null;
  hasFailed: boolean;
}

/** A few of the player's achievements, and the way to all. */
export const ProfileAchievements = ({ picks, hasFailed }: ProfileAchievementsProps) => (
  <Panel style={styles.card}>
    <View style={styles.head}>
      <IconTrophy size={19} color={dark.textSecond} strokeWidth={2.2} />
      <Text accessibilityRole="header" style={styles.title}>
        Conquistas
      </Text>
      <EdgePressable
        accessibilityLabel="Ver todas as conquistas"
        hitSlop={12}
        style={styles.all}
        clicks
        onPress={() => openRoute('Achievements', { navContext: 'perfil' })}
      >
        <Text style={styles.allText}>Ver todas</Text>
        <IconChevronRight size={16} color={ivory.link} strokeWidth={2.4} />
      </EdgePressable>
    </View>
    {picks ? (
      <View style={styles.cells}>
        {picks.map((achievement, index) => (
          <AchievementCell
            // The server may repeat a key.
            key={index}
            achievement={achievement}
            keepsRoomForBar={picks.some(({ progress }) => progress)}
          />
        ))}
      </View>
    ) : (
      <Text style={[styles.note, !hasFailed && styles.loading]}>
        {hasFailed ? 'Não foi possível carregar suas conquistas.' : 'Carregando conquistas…'}
      </Text>
    )}
  </Panel>
);

const styles = StyleSheet.create({
  card: { paddingHorizontal: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, color: dark.text, ...typeset.money, fontWeight: '800' },
  all: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  allText: { color: ivory.link, ...typeset.note, fontWeight: '600' },
  cells: { flexDirection: 'row', marginTop: 6, marginHorizontal: -4 },
  // As high as the cells that come: the menu below is not to move away under a finger.
  loading: { minHeight: 166 },
  note: { paddingTop: 10, paddingBottom: 2, color: dark.textSecond, ...typeset.note },
});
