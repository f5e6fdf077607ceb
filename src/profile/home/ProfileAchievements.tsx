import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import type { ServerData } from '../../services/useServerData';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconChevronRight, IconTrophy } from '../../theme/icons';
import { KeptPlace } from '../../theme/KeptPlace';
import { LoadState } from '../../theme/LoadState';
import { Panel } from '../../theme/Panel';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { AchievementDisplayRow } from '../achievements/achievementRecords';
import { AchievementCell } from './AchievementCell';

interface ProfileAchievementsProps {
  achievements: Omit<ServerData<AchievementDisplayRow[]>, 'hold' | 'findOut'>;
}

/** A few of the player's achievements, and the way to all. */
export const ProfileAchievements = ({ achievements }: ProfileAchievementsProps) => (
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
    <KeptPlace
      name="profile-achievements"
      firstHeight={172}
      isFilled={achievements.data !== null}
      style={styles.content}
    >
      <LoadState
        isPart
        of={achievements}
        loadingText="Carregando conquistas…"
        failureText="Não foi possível carregar suas conquistas."
      >
        {(known) => (
          <View style={styles.cells}>
            {known.map((achievement, index) => (
              <AchievementCell
                // The server may repeat a key.
                key={index}
                achievement={achievement}
                keepsRoomForBar={known.some(({ progress }) => progress)}
              />
            ))}
          </View>
        )}
      </LoadState>
    </KeptPlace>
  </Panel>
);

const styles = StyleSheet.create({
  card: { paddingHorizontal: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, color: dark.text, ...typeset.money, fontWeight: '800' },
  all: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  allText: { color: ivory.link, ...typeset.note, fontWeight: '600' },
  content: { justifyContent: 'center', marginTop: 6 },
  cells: { flexDirection: 'row', marginHorizontal: -4 },
});
