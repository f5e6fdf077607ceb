import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { TileGroove } from '../../theme/TileGroove';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import {
  clubRateComparisonLine,
  FIRST_TIER_RATE_LABEL,
  formatPercent,
  inicianteRatePercent,
  personalClubRateLine,
  personalRate,
} from './clubLoyaltyTexts';
import type { LoyaltyStatus } from '../loyaltyStatus';

/** The player's own rate, and beside it the one of beginners where that is higher. */
export function LoyaltyRates({ status }: { status: LoyaltyStatus }) {
  const isNarrow = useIsNarrowWindow();
  const comparison = clubRateComparisonLine(status);
  const own = formatPercent(personalRate(status));
  if (!comparison)
    return (
      <IvoryTile edgeRight={1} edgeBelow={3} style={[styles.tile, styles.alone]}>
        <View accessible accessibilityLabel={personalClubRateLine(status)} style={styles.line}>
          <Text style={[styles.label, styles.aloneLabel]}>Sua taxa no Meu Clube</Text>
          <Text style={[styles.rate, styles.own]}>{own}</Text>
        </View>
      </IvoryTile>
    );
  const label = [styles.label, isNarrow && styles.narrowLabel];
  return (
    <IvoryTile edgeRight={1} edgeBelow={3} style={[styles.tile, isNarrow && styles.high]}>
      <View accessible accessibilityLabel={personalClubRateLine(status)} style={styles.half}>
        <Text style={label}>Sua taxa no Meu Clube</Text>
        <Text style={[styles.rate, styles.own]}>{own}</Text>
      </View>
      <TileGroove inset={10} pinSize={9} />
      <View accessible accessibilityLabel={comparison} style={styles.half}>
        <Text style={label}>{FIRST_TIER_RATE_LABEL}</Text>
        <Text style={[styles.rate, styles.first]}>{formatPercent(inicianteRatePercent(status))}</Text>
      </View>
    </IvoryTile>
  );
}

const styles = StyleSheet.create({
  tile: { height: 84, flexDirection: 'row', marginBottom: 3, borderRadius: 10 },
  high: { height: 96 },
  alone: { height: 64 },
  line: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
  half: { flex: 1, paddingTop: 10, paddingRight: 13 },
  label: {
    color: ivory.label,
    ...typeset.tiny,
    lineHeight: 16,
    fontWeight: '700',
    letterSpacing: -0.05,
    textAlign: 'right',
  },
  narrowLabel: { paddingLeft: 34, lineHeight: 14 },
  aloneLabel: typeset.label,
  rate: {
    marginTop: 3,
    lineHeight: 40,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
    letterSpacing: -0.8,
    textAlign: 'right',
  },
  own: { color: ivory.prize, fontSize: 32 },
  first: { color: ivory.label, fontSize: 24 },
});
