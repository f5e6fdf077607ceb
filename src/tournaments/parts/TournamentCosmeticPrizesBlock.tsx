import { StyleSheet, View } from 'react-native';
import { CosmeticThumb } from '../../theme/player/CosmeticThumb';
import { Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { cosmeticPrizeLines } from '../model/cosmeticPrizes';
import { tournamentPrizeBonusNote, type TournamentPrizes } from '../model/prizeDisplay';

/** The items that come with a prize. Nothing where there are none. */
export function TournamentCosmeticPrizesBlock({ tournament }: { tournament: TournamentPrizes }) {
  const { lines, rule } = cosmeticPrizeLines(tournament);
  if (lines.length === 0) return null;
  const bonusNote = tournamentPrizeBonusNote(tournament);
  return (
    <View style={styles.block}>
      <Text style={styles.heading}>Prêmios</Text>
      {lines.map(({ item, text }) => (
        <View key={text} style={styles.line}>
          {item ? (
            <CosmeticThumb
              size={28}
              category={item.category}
              iconText={item.icon_text ?? ''}
              hasImage={item.has_image}
              imageUrl={item.image_url ?? ''}
              imageAuth={false}
            />
          ) : (
            <Text style={styles.vip}>VIP</Text>
          )}
          <Text style={styles.text}>{text}</Text>
        </View>
      ))}
      <Text style={styles.rule}>{rule}</Text>
      {bonusNote && <Text style={[styles.rule, styles.bonus]}>{bonusNote}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    gap: 7,
    paddingTop: 10,
    paddingBottom: 11,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: dark.border,
    borderRadius: radius.md,
    backgroundColor: dark.bgElev,
  },
  heading: { color: dark.textSecond, ...typeset.small, fontWeight: '700' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flex: 1, color: dark.text, ...typeset.hint },
  vip: {
    width: 28,
    borderRadius: 6,
    backgroundColor: '#D9AE55',
    color: '#241A04',
    ...typeset.tiny,
    lineHeight: 18,
    fontWeight: '800',
    textAlign: 'center',
  },
  rule: { marginTop: 1, color: dark.textSecond, ...typeset.tiny },
  bonus: { color: colors.warning },
});
