import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface UprightTileProps {
  /** The upper half. */
  children?: ReactNode;
  amount: string;
  amountColor?: string;
  /** A receipt is wider, and its sum larger. */
  isReceipt?: boolean;
}

/** Money on its way, on a tile: what it is about above the groove, how much below. */
export const UprightTile = ({
  children,
  amount,
  amountColor = ivory.ink,
  isReceipt = false,
}: UprightTileProps) => (
  <IvoryTile edgeRight={1} edgeBelow={3} style={[styles.tile, isReceipt && styles.receipt]}>
    {children && (
      <>
        <View style={[styles.upper, isReceipt && styles.receiptUpper]}>{children}</View>
        <View style={styles.groove}>
          <View style={styles.pin} />
        </View>
      </>
    )}
    <View style={[styles.lower, isReceipt && styles.receiptLower]}>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.amount, isReceipt && styles.receiptAmount, { color: amountColor }]}
      >
        {amount}
      </Text>
    </View>
  </IvoryTile>
);

const styles = StyleSheet.create({
  tile: { width: 184, alignSelf: 'center', marginBottom: 3, borderRadius: 14 },
  receipt: { width: 232 },
  upper: { height: 178, alignItems: 'center', justifyContent: 'center' },
  receiptUpper: { height: 146, gap: 12 },
  lower: { height: 58, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 14 },
  receiptLower: { height: 76 },
  amount: { ...typeset.page, letterSpacing: -0.4, fontVariant: ['tabular-nums'] },
  receiptAmount: { fontSize: 32, lineHeight: 38, letterSpacing: -0.8 },
  groove: {
    height: 2,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 12,
    backgroundColor: ivory.groove,
  },
  pin: {
    width: 12,
    height: 12,
    borderRadius: 6,
    borderWidth: 2.5,
    borderColor: '#D9AE55',
    backgroundColor: '#F6DF9E',
  },
});
