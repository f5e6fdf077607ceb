import { StyleSheet, View } from 'react-native';
import { ProgressBar } from '../../theme/ProgressBar';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { AchievementDisplayRow } from '../achievements/achievementRecords';
import { coinsText } from '../ranking/leagueStanding';
import { AchievementEmblem } from '../achievements/AchievementEmblem';

interface AchievementCellProps {
  achievement: AchievementDisplayRow;
  /** One beside it has a bar below the coins. */
  keepsRoomForBar: boolean;
}

/** One of a few, side by side. */
export const AchievementCell = ({ achievement, keepsRoomForBar }: AchievementCellProps) => {
  const { key, title, desc, earned, coins, progress } = achievement;
  return (
    <View accessible style={styles.cell}>
      <View
        accessibilityRole="image"
        accessibilityLabel={earned ? 'Feito:' : 'Falta:'}
        style={styles.picture}
      >
        <AchievementEmblem id={key} unlocked={earned} size={78} />
      </View>
      <Text numberOfLines={2} style={[styles.title, !earned && styles.lockedTitle]}>
        {title}
      </Text>
      <Text numberOfLines={3} style={styles.desc}>
        {desc}
      </Text>
      {coins ? (
        <Text numberOfLines={1} style={styles.coins}>
          {coinsText(coins)}
        </Text>
      ) : null}
      {keepsRoomForBar && (
        <View style={styles.progress}>
          {progress && (
            <>
              <ProgressBar share={progress.now / progress.max} style={styles.bar} />
              <Text style={styles.count}>{`${progress.now}/${progress.max}`}</Text>
            </>
          )}
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  cell: { flex: 1, minWidth: 0, alignItems: 'center', paddingHorizontal: 3 },
  picture: { height: 80 },
  title: { marginTop: 2, color: dark.text, ...typeset.small, fontWeight: '700', textAlign: 'center' },
  lockedTitle: { color: 'rgba(255,255,255,0.68)' },
  desc: { marginTop: 2, color: dark.textSecond, ...typeset.tiny, textAlign: 'center' },
  // On one line in all cells, however long their texts are.
  coins: { marginTop: 'auto', paddingTop: 4, color: colors.gold, ...typeset.tiny, fontWeight: '700' },
  progress: { width: '100%', height: 27, alignItems: 'center', gap: 3, paddingTop: 6 },
  bar: { width: '88%' },
  count: { color: dark.textQuiet, ...typeset.tiny, fontVariant: ['tabular-nums'] },
});
