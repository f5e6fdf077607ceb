import { StyleSheet } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { tournamentPrizeBonusNote, type TournamentPrizes } from '../model/prizeDisplay';

/** How a bonus prize is released. Nothing for money. */
export function TournamentConfirmBonusNote({ tournament }: { tournament: TournamentPrizes }) {
  const note = tournamentPrizeBonusNote(tournament);
  return note && <Text style={[styles.note, styles.bonus]}>{note}</Text>;
}

export const TournamentFreeClubCoinsNote = () => (
  <Text style={styles.note}>Torneios grátis não dão Moedas do Clube.</Text>
);

const styles = StyleSheet.create({
  note: { color: dark.textSecond, ...typeset.small, textAlign: 'center' },
  bonus: { color: colors.warning },
});
