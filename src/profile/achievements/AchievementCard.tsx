import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { IconTick } from '../../theme/icons';
import { ProgressBar } from '../../theme/ProgressBar';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { AchievementDisplayRow } from './achievementRecords';
import { AchievementEmblem } from './AchievementEmblem';

const ChecklistItem = ({ label, done }: { label: string; done: boolean }) => (
  <View style={styles.item}>
    <View accessibilityRole="image" accessibilityLabel={done ? 'Feito:' : 'Falta:'}>
      {done ? <IconTick size={13} color="#7CF2B4" strokeWidth={3} /> : <View style={styles.ring} />}
    </View>
    <Text style={[styles.itemText, done && styles.doneText]}>{label}</Text>
  </View>
);

/** One achievement with its reward and the way to it. */
export const AchievementCard = memo(({ achievement }: { achievement: AchievementDisplayRow }) => {
  const { earned, categoryLabel, checklist, rewardLabel, rewardState, dimmed, progress, progressLabel } =
    achievement;
  return (
    <View accessible style={[styles.card, earned && styles.earnedCard, dimmed && styles.dimmedCard]}>
      {earned && (
        <Gradient
          colors={['#2B220E', '#1A160C']}
          start={{ x: 0, y: 0.3 }}
          end={{ x: 1, y: 0.7 }}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={styles.emblem}>
        <AchievementEmblem id={achievement.key} unlocked={earned} />
      </View>
      <View style={styles.texts}>
        {categoryLabel && (
          <Text style={[styles.category, earned && styles.earnedCategory]}>{categoryLabel}</Text>
        )}
        <Text style={[styles.title, earned && styles.earnedTitle]}>{achievement.title}</Text>
        {achievement.desc ? (
          <Text style={[styles.line, earned && styles.earnedLine]}>{achievement.desc}</Text>
        ) : null}
        {checklist && (
          <View style={styles.checklist}>
            {checklist.map(({ id, ...item }) => (
              <ChecklistItem key={id} {...item} />
            ))}
          </View>
        )}
        {rewardLabel && (
          <Text style={[styles.line, styles.reward, rewardState === 'paused' && styles.pausedReward]}>
            {rewardLabel}
          </Text>
        )}
        {dimmed && <Text style={styles.line}>Modo fechado no momento</Text>}
        {progress && (
          <>
            <ProgressBar share={progress.now / progress.max} style={styles.bar} />
            <Text style={styles.count}>{progressLabel}</Text>
          </>
        )}
      </View>
      {earned && (
        <View style={styles.check}>
          <IconTick size={15} color="#1A160C" strokeWidth={3.4} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 10,
    overflow: 'hidden',
    marginTop: 8,
    paddingVertical: 10,
    paddingLeft: 8,
    paddingRight: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  earnedCard: { borderColor: 'rgba(217,174,85,0.34)' },
  dimmedCard: { opacity: 0.72 },
  emblem: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, minWidth: 0 },
  category: { color: '#9DB3A5', ...typeset.tiny, fontWeight: '600' },
  earnedCategory: { color: '#CDBB91' },
  title: { color: dark.textLow, ...typeset.row, fontWeight: '700' },
  earnedTitle: { color: dark.text },
  line: { color: dark.textSecond, ...typeset.small },
  earnedLine: { color: '#E0D8C4' },
  checklist: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 2, marginTop: 4 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  itemText: { color: dark.textSecond, ...typeset.small },
  doneText: { color: '#7CF2B4', fontWeight: '600' },
  ring: { width: 11, height: 11, borderRadius: 6, borderWidth: 1.2, borderColor: '#9DB3A5' },
  reward: { marginTop: 3, color: colors.gold, fontWeight: '700' },
  pausedReward: { color: dark.textSecond, fontWeight: '600' },
  bar: { marginTop: 7 },
  count: { marginTop: 4, color: dark.textQuiet, ...typeset.tiny, fontVariant: ['tabular-nums'] },
  check: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    borderRadius: 12,
    backgroundColor: '#D9AE55',
  },
});
