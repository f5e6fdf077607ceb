import { StyleSheet, View } from 'react-native';
import { IconWallet } from '../../theme/icons';
import { CachedImage } from '../../theme/images/CachedImage';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { colors, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';

interface BalanceTileProps {
  /** Null before it is known. */
  balance: number | null;
  isExcluded: boolean;
}

/** What the player has: the real balance, on ivory. */
export const BalanceTile = ({ balance, isExcluded }: BalanceTileProps) => (
  <View accessible style={styles.panel}>
    <CachedImage
      source={require('../../../assets/wallet/panel-bg-soft-green.jpg')}
      accessible={false}
      style={StyleSheet.absoluteFill}
    />
    <View style={styles.head}>
      <IconWallet size={19} color="#8FE3AE" strokeWidth={2.1} />
      <Text style={styles.title}>Saldo em conta</Text>
    </View>
    <IvoryTile edgeRight={1} edgeBelow={3} style={styles.tile}>
      <Text style={styles.label}>{isExcluded ? 'Disponível para saque' : 'Disponível para jogar'}</Text>
      <Text numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.69} style={styles.amount}>
        {balance === null ? '…' : formatBrl(balance)}
      </Text>
    </IvoryTile>
  </View>
);

const styles = StyleSheet.create({
  panel: {
    height: 124,
    overflow: 'hidden',
    paddingHorizontal: 11,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: 'rgba(34,197,94,0.34)',
  },
  head: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 3 },
  title: { color: colors.textPrimary, ...typeset.text, fontWeight: '700' },
  tile: {
    height: 66,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 14,
    borderRadius: radius.md,
  },
  label: { width: 76, color: ivory.label, ...typeset.small, fontWeight: '600' },
  amount: {
    flexShrink: 1,
    color: ivory.ink,
    fontSize: 32,
    lineHeight: 38,
    fontWeight: '800',
    letterSpacing: -0.8,
    fontVariant: ['tabular-nums'],
  },
});
