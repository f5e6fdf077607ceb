import { useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { EdgePressable } from '../../theme/EdgePressable';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatCoins } from '../../utils/formatCoins';
import type { CosmeticsInventory } from '../../store/cosmetics';
import { HowToEarnPanel } from './HowToEarnPanel';

const WORD_MIN_WINDOW_WIDTH = 360;

interface ShopHeaderProps {
  /** Null until it is known. */
  balance: number | null;
  howToEarn: CosmeticsInventory['howToEarn'] | null;
}

/** What the page is, what the player can spend here, and where that comes from. */
export function ShopHeader({ balance, howToEarn }: ShopHeaderProps) {
  const hasRoomForWord = useWindowDimensions().width >= WORD_MIN_WINDOW_WIDTH;
  const [showsHowToEarn, setShowsHowToEarn] = useState(false);
  const closeHowToEarn = () => setShowsHowToEarn(false);
  useCloseOnLeave(closeHowToEarn);
  return (
    <>
      <View style={styles.head}>
        <Text style={styles.title}>Loja do Clube</Text>
        {balance !== null && (
          <View accessible accessibilityLabel={`${balance} Moedas do Clube`} style={styles.balance}>
            <Image source={require('../../../assets/club/moeda.png')} style={styles.coin} />
            <Text style={styles.amount}>
              {formatCoins(balance)}
              {hasRoomForWord && ' Moedas'}
            </Text>
          </View>
        )}
      </View>
      <EdgePressable hitSlop={10} style={styles.how} onPress={() => setShowsHowToEarn(true)}>
        <Text style={styles.howText}>Como ganhar moedas?</Text>
      </EdgePressable>
      <HowToEarnPanel visible={showsHowToEarn} howToEarn={howToEarn} onClose={closeHowToEarn} />
    </>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    minHeight: 32,
  },
  title: { flexShrink: 1, color: dark.text, ...typeset.page, letterSpacing: -0.3 },
  balance: {
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 8,
    paddingRight: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'rgba(250,204,21,0.35)',
    backgroundColor: 'rgba(250,204,21,0.08)',
  },
  coin: { width: 16, height: 16 },
  amount: { color: colors.gold, ...typeset.row, fontWeight: '800', fontVariant: ['tabular-nums'] },
  how: { alignSelf: 'flex-start', marginTop: 2, marginBottom: 12 },
  howText: { color: ivory.link, ...typeset.hint, fontWeight: '600' },
});
