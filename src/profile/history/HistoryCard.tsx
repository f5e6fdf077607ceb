import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuthStore } from '../../store/auth.store';
import { Badge } from '../../theme/Badge';
import { CardPressable } from '../../theme/CardPressable';
import { Gradient } from '../../theme/Gradient';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import {
  finishedText,
  historyFigures,
  historyResultLabel,
  historyTitle,
  opponentsLine,
  type HistoryFigure,
  type MatchHistoryEntry,
} from './matchHistory';
import { HISTORY_LOOKS, PAINT_STOPS } from './historyLooks';

/** The same for every match: so the list knows where each one stands without drawing those before it. */
export const HISTORY_ROW_HEIGHT = 144;
const GAP = 8;

/** What a third of a card has room for. */
const FULL_SIZE_LETTERS = 10;

const Figure = ({ label, value, tone, isNarrow }: HistoryFigure & { isNarrow: boolean }) => (
  // Long sums take room from short ones.
  <View
    style={[
      styles.figure,
      tone === 'won' && styles.won,
      { flexGrow: Math.max(value.length, FULL_SIZE_LETTERS) },
    ]}
  >
    <Text style={styles.label}>{label}</Text>
    <Text
      numberOfLines={1}
      style={[
        styles.value,
        (isNarrow || value.length > FULL_SIZE_LETTERS) && styles.smallValue,
        tone && { color: HISTORY_LOOKS[tone === 'won' ? 'win' : 'loss'].text },
      ]}
    >
      {value}
    </Text>
  </View>
);

interface HistoryCardProps {
  match: MatchHistoryEntry;
  onOpen: (gameId: string) => void;
}

export const HistoryCard = memo(({ match, onOpen }: HistoryCardProps) => {
  const look = HISTORY_LOOKS[match.result];
  const isNarrow = useIsNarrowWindow();
  const ownId = useAuthStore(({ user }) => user?.id);
  return (
    <CardPressable
      clicks
      style={[styles.card, { borderColor: look.border }]}
      onPress={() => onOpen(match.id)}
    >
      <Gradient
        colors={look.paint}
        locations={PAINT_STOPS}
        start={START}
        end={END}
        style={[StyleSheet.absoluteFill, styles.paint]}
      />
      <View style={[styles.bar, { backgroundColor: look.bar }]} />
      <View style={styles.head}>
        <Text numberOfLines={1} style={styles.title}>
          {historyTitle(match, match.mode.replaceAll('_', ' '))}
        </Text>
        <Badge text={historyResultLabel(match)} color={look.text} />
      </View>
      <Text style={styles.when}>{finishedText(match)}</Text>
      <Text numberOfLines={1} style={styles.opponents}>
        {opponentsLine(match)}
      </Text>
      <View style={styles.figures}>
        {historyFigures(match, ownId).map((figure) => (
          <Figure key={figure.label} {...figure} isNarrow={isNarrow} />
        ))}
      </View>
    </CardPressable>
  );
});

// Straight across: a slanting gradient has to measure its card first.
const START = { x: 0, y: 0.5 };
const END = { x: 1, y: 0.5 };

const styles = StyleSheet.create({
  card: {
    height: HISTORY_ROW_HEIGHT - GAP,
    marginBottom: GAP,
    overflow: 'hidden',
    paddingVertical: 11,
    paddingLeft: 17,
    paddingRight: 12,
    borderRadius: 12,
    borderWidth: 1,
  },
  paint: { zIndex: -1 },
  bar: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 4 },
  head: { height: 22, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  title: { flexShrink: 1, color: colors.textPrimary, ...typeset.label, fontWeight: '700' },
  when: { height: 15, marginTop: 1, color: dark.textSecond, ...typeset.small, fontVariant: ['tabular-nums'] },
  opponents: { marginTop: 2, color: colors.textPrimary, ...typeset.hint },
  figures: { flexDirection: 'row', gap: 6, marginTop: 9 },
  figure: {
    flexBasis: 0,
    paddingVertical: 6,
    paddingHorizontal: 8,
    borderRadius: 8,
    backgroundColor: 'rgba(0,0,0,0.3)',
  },
  won: { backgroundColor: 'rgba(34,197,94,0.16)' },
  label: { color: dark.textSecond, ...typeset.tiny, fontWeight: '600' },
  value: { color: colors.textPrimary, ...typeset.row, fontWeight: '800', fontVariant: ['tabular-nums'] },
  smallValue: { ...typeset.small, lineHeight: 18 },
});
