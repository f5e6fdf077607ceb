import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { TileGroove } from '../../theme/TileGroove';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import { buildTournamentPrizeDisplay } from '../model/prizeDisplay';
import type { TournamentRecord } from '../../store/tournamentRecord';

interface EntryTileProps {
  tournament: TournamentRecord;
  fee: string;
  houseEdgePercent: number;
  isLow?: boolean;
}

/** "R$ 150,00" fills a half. Where one amount is longer, both get smaller; words take two lines. */
const FULL_SIZE_LETTERS = 9;
const ONE_LINE_LETTERS = 13;

function sizeFor(letters: number, isNarrow: boolean) {
  if (letters > ONE_LINE_LETTERS) return styles.words;
  if (letters > FULL_SIZE_LETTERS) return isNarrow ? styles.narrowLongAmount : styles.longAmount;
  return isNarrow ? styles.longAmount : styles.amount;
}

interface HalfProps {
  label: string;
  value: string;
  hint?: string;
  letters: number;
  color: string;
}

const Half = ({ label, value, hint, letters, color }: HalfProps) => (
  <View accessible style={styles.half}>
    <Text style={styles.label}>{label}</Text>
    <Text numberOfLines={2} style={[styles.value, sizeFor(letters, useIsNarrowWindow()), { color }]}>
      {value}
    </Text>
    {hint && <Text style={styles.hint}>{hint}</Text>}
  </View>
);

/** A lying tile: what the tournament costs, and what it brings. */
export function EntryTile({ tournament, fee, houseEdgePercent, isLow = false }: EntryTileProps) {
  const { heading, value, hint } = buildTournamentPrizeDisplay(tournament, houseEdgePercent);
  const isMoney = value.length <= ONE_LINE_LETTERS;
  return (
    <IvoryTile edgeRight={1} edgeBelow={3} style={[styles.tile, isLow && styles.low]}>
      <Half
        label="Inscrição"
        value={fee}
        letters={isMoney ? Math.max(fee.length, value.length) : fee.length}
        color={ivory.ink}
      />
      <TileGroove inset={10} pinSize={9} />
      <Half
        label={heading === 'PRÊMIO' ? 'Prêmio' : 'Prêmio atual'}
        value={value}
        hint={hint}
        letters={Math.max(fee.length, value.length)}
        color={ivory.prize}
      />
    </IvoryTile>
  );
}

const styles = StyleSheet.create({
  tile: { minHeight: 78, flexDirection: 'row', marginBottom: 3, borderRadius: 12 },
  low: { minHeight: 66 },
  half: { flex: 1, paddingTop: 12, paddingBottom: 8, paddingLeft: 8, paddingRight: 15 },
  label: { color: ivory.label, ...typeset.small, fontWeight: '700', letterSpacing: 0.2, textAlign: 'right' },
  value: { fontWeight: '800', fontVariant: ['tabular-nums'], textAlign: 'right' },
  amount: { fontSize: 24, lineHeight: 32, letterSpacing: -0.5 },
  longAmount: { ...typeset.title, lineHeight: 32, letterSpacing: -0.4 },
  narrowLongAmount: { ...typeset.money, lineHeight: 32, letterSpacing: -0.4 },
  words: typeset.label,
  hint: { color: ivory.label, ...typeset.tiny, textAlign: 'right' },
});
