import { Image, StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { dateAndTime } from '../../utils/clockTexts';
import { historyResultLabel, historyTitle, type MatchHistoryRecord } from './matchHistory';
import { HISTORY_LOOKS, PAINT_STOPS } from './historyLooks';

const DRAWINGS = {
  win: { picture: require('../../../assets/images/trofeu.png'), ring: 'rgba(250,204,21,0.45)' },
  loss: { picture: require('../../../assets/images/triste.png'), ring: 'rgba(248,113,113,0.42)' },
};

/** Which match it was, and how it went. */
export function HistoryVerdict({ match }: { match: MatchHistoryRecord }) {
  const { result, finishedAt } = match;
  const look = HISTORY_LOOKS[result];
  const drawing = result === 'none' ? null : DRAWINGS[result];
  return (
    <Gradient
      colors={look.paint}
      locations={PAINT_STOPS}
      start={{ x: 0, y: 0.2 }}
      end={{ x: 1, y: 0.8 }}
      style={[styles.card, { borderColor: look.border }]}
    >
      <View style={styles.texts}>
        <Text accessibilityRole="header" style={styles.title}>
          {historyTitle(match)}
        </Text>
        <Text style={styles.when}>{finishedAt === null ? '—' : dateAndTime(finishedAt)}</Text>
        <Text style={[styles.result, { color: look.text }]}>{historyResultLabel(match)}</Text>
      </View>
      {drawing && (
        <View style={[styles.disc, { borderColor: drawing.ring }]}>
          <Image source={drawing.picture} accessible={false} style={styles.drawing} />
        </View>
      )}
    </Gradient>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderRadius: radius.lg,
    borderWidth: 1,
  },
  texts: { flex: 1 },
  title: { color: colors.textPrimary, ...typeset.page },
  when: { color: dark.textSecond, ...typeset.hint, fontVariant: ['tabular-nums'] },
  result: { marginTop: 7, ...typeset.money, fontWeight: '800' },
  disc: {
    width: 72,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 36,
    borderWidth: 1.5,
    backgroundColor: 'rgba(4,14,8,0.42)',
  },
  drawing: { width: 40, height: 40, resizeMode: 'contain' },
});
