import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import {
  buildTournamentPrizeDisplay,
  tournamentHasCosmeticPrize,
  tournamentPrizeBonusNote,
  type TournamentPrizes,
} from '../model/prizeDisplay';
import { Gift } from './drawings';

interface TournamentPrizeDisplayViewProps {
  tournament: TournamentPrizes;
  houseEdgePercent?: number;
  /** Of the main figure. */
  valueStyle?: StyleProp<TextStyle>;
  /** Has no room for more than the prize itself. */
  compact?: boolean;
  showBonusNote?: boolean;
  /** Lies on a tile. */
  onIvory?: boolean;
  /** Its lines begin below each other instead of standing in the middle. */
  isAtStart?: boolean;
}

/** What there is to win, outside of the list's cards. */
export function TournamentPrizeDisplayView({
  tournament,
  houseEdgePercent,
  valueStyle,
  compact = false,
  showBonusNote = true,
  onIvory = false,
  isAtStart = false,
}: TournamentPrizeDisplayViewProps) {
  const { heading, hint, kind, value } = buildTournamentPrizeDisplay(tournament, houseEdgePercent);
  const bonusNote = showBonusNote ? tournamentPrizeBonusNote(tournament) : null;
  const isOnlyItems = kind === 'cosmetic_only';
  const isMoney = kind === 'fixed' || kind === 'percent_pool';
  const valueLook = [
    styles.value,
    !isMoney && styles.words,
    onIvory && styles.ivoryValue,
    isAtStart && styles.startText,
    valueStyle,
    kind === 'percent_zero' && styles.share,
  ];
  return (
    <View style={[styles.prize, isAtStart && styles.atStart]}>
      <Text style={[styles.heading, onIvory && styles.ivoryHeading]}>{heading}</Text>
      <View style={styles.row}>
        {isOnlyItems && <Gift size={17} />}
        <Text numberOfLines={isOnlyItems ? 1 : 2} style={valueLook}>
          {value}
        </Text>
        {!isOnlyItems && tournamentHasCosmeticPrize(tournament) && (
          <View style={styles.row}>
            <Text style={valueLook}>+</Text>
            <Gift size={17} accessibilityLabel="presente" />
          </View>
        )}
      </View>
      {hint && !(compact && kind === 'percent_zero') && (
        <Text
          style={[
            styles.hint,
            compact && typeset.tiny,
            onIvory && styles.ivoryHint,
            isAtStart && styles.startText,
          ]}
        >
          {hint}
        </Text>
      )}
      {bonusNote && <Text style={[styles.bonus, isAtStart && styles.startText]}>{bonusNote}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  prize: { alignItems: 'center' },
  atStart: { alignItems: 'flex-start' },
  startText: { textAlign: 'left' },
  heading: {
    color: dark.textSecond,
    ...typeset.tiny,
    fontWeight: '700',
    letterSpacing: 0.6,
    textAlign: 'center',
  },
  ivoryHeading: { color: ivory.label, letterSpacing: 0.2 },
  row: {
    maxWidth: '100%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 5,
  },
  value: {
    flexShrink: 1,
    color: dark.gold,
    ...typeset.money,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
  },
  words: { color: dark.text, ...typeset.label },
  ivoryValue: { color: ivory.prize },
  share: { ...typeset.hint, lineHeight: 15 },
  hint: { color: dark.textSecond, ...typeset.small, textAlign: 'center' },
  ivoryHint: { color: ivory.label, ...typeset.tiny, letterSpacing: -0.2 },
  bonus: { color: colors.warning, ...typeset.small, textAlign: 'center' },
});
