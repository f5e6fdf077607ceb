import { useId } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { walletTotal, type UserRecord } from '../../store/userRecord';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconPlus, IconWallet } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';

interface CoinPillProps {
  balance: number;
  /** For windows where every pixel counts. */
  narrow: boolean;
  onPress: () => void;
}

export function CoinPill({ balance, narrow, onPress }: CoinPillProps) {
  const balanceId = useId();
  return (
    <EdgePressable
      accessibilityLabel="Moedas do Clube"
      accessibilityValue={{ text: String(balance) }}
      aria-describedby={balanceId}
      hitSlop={narrow ? 7 : 5}
      style={[styles.coins, narrow && styles.narrowCoins]}
      clicks
      onPress={onPress}
    >
      <Image source={require('../../../assets/club/moeda.png')} style={styles.coin} />
      <Text
        id={balanceId}
        numberOfLines={1}
        style={[styles.amount, styles.coinAmount, narrow && styles.narrowAmount]}
      >
        {balance}
      </Text>
    </EdgePressable>
  );
}

interface WalletPillProps {
  user: UserRecord | null | undefined;
  onPress?: () => void;
}

export function WalletPill({ user, onPress }: WalletPillProps) {
  const balanceId = useId();
  const balance = user?.wallet ? formatBrl(walletTotal(user.wallet)) : '…';
  const mayDeposit = onPress && user?.self_exclusion_restricted !== true;
  const content = (
    <>
      <IconWallet size={15} color={dark.greenBright} />
      <Text
        numberOfLines={1}
        accessibilityLabel={user?.wallet ? 'Saldo' : 'Carregando saldo'}
        style={[styles.amount, !mayDeposit && styles.lastAmount]}
      >
        <Text id={balanceId}>{balance}</Text>
      </Text>
      {mayDeposit && (
        <View style={styles.plus}>
          <IconPlus size={11} color={dark.greenInk} strokeWidth={3.4} />
        </View>
      )}
    </>
  );
  const access = { accessibilityLabel: 'Carteira', accessibilityValue: { text: balance } };

  if (!onPress)
    return (
      <View accessible {...access} style={styles.wallet}>
        {content}
      </View>
    );
  return (
    <EdgePressable
      {...access}
      aria-describedby={balanceId}
      hitSlop={5}
      style={styles.wallet}
      clicks
      onPress={onPress}
    >
      {content}
    </EdgePressable>
  );
}

const styles = StyleSheet.create({
  coins: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    borderRadius: 17,
    borderWidth: 1,
    borderColor: 'rgba(250,204,21,0.35)',
    backgroundColor: 'rgba(250,204,21,0.08)',
  },
  narrowCoins: { height: 30, paddingHorizontal: 6 },
  wallet: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 10,
    paddingRight: 5,
    borderRadius: 17,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  amount: { color: dark.text, ...typeset.hint, fontWeight: '800', fontVariant: ['tabular-nums'] },
  coin: { width: 16, height: 16 },
  coinAmount: { color: colors.gold },
  narrowAmount: typeset.small,
  lastAmount: { marginRight: 5 },
  plus: {
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: dark.greenBright,
  },
});
