import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { TournamentCardPrizePanel } from './cardPrizePanel';
import type { CardVariant } from './listCardView';
import { CARD_THEMES } from './cardLooks';
import { Gift } from '../parts/drawings';

/** What there is to win, inside an open card. */
export function TournamentCardPrize({
  prize: { figure, heading, hint, showBonusBadge, isMoney, items },
  variant,
}: {
  prize: TournamentCardPrizePanel;
  variant: CardVariant;
}) {
  return (
    <View style={[styles.panel, CARD_THEMES[variant].panel]}>
      <Text style={styles.heading}>{heading}</Text>
      {figure !== null && (
        <View style={styles.row}>
          <Text numberOfLines={2} style={[styles.figure, !isMoney && styles.share]}>
            {figure}
          </Text>
          {showBonusBadge && <Text style={styles.bonus}>BÔNUS</Text>}
        </View>
      )}
      {items.map((item) =>
        figure === null ? (
          <View key={item} style={styles.row}>
            <Gift size={16} />
            <Text numberOfLines={2} style={styles.item}>
              {item}
            </Text>
          </View>
        ) : (
          <Text key={item} numberOfLines={2} style={styles.note}>
            {items.length === 1 ? `+ ${item}` : item}
          </Text>
        ),
      )}
      {hint && (
        <Text numberOfLines={2} style={styles.note}>
          {hint}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    paddingTop: 11,
    paddingBottom: 12,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  heading: { color: dark.textQuiet, ...typeset.tiny, fontWeight: '700', letterSpacing: 0.6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  figure: {
    flexShrink: 1,
    color: colors.gold,
    fontSize: 24,
    lineHeight: 32,
    fontWeight: '800',
    letterSpacing: -0.4,
    fontVariant: ['tabular-nums'],
  },
  share: { marginTop: 2, color: dark.text, ...typeset.title },
  bonus: {
    paddingHorizontal: 6,
    borderWidth: 1,
    borderColor: 'rgba(250,204,21,0.5)',
    borderRadius: 6,
    backgroundColor: 'rgba(250,204,21,0.12)',
    color: colors.gold,
    ...typeset.tiny,
    lineHeight: 16,
    fontWeight: '800',
    letterSpacing: 0.3,
  },
  item: { flexShrink: 1, marginTop: 3, color: dark.text, ...typeset.hint, fontWeight: '600' },
  note: { color: dark.textQuiet, ...typeset.small },
});
