import { useEffect, useState, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { Gradient } from '../../theme/Gradient';
import { IconTick } from '../../theme/icons';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { UprightTile } from './UprightTile';

const GREEN = ['#1A8747', '#1A8747'] as const;
const GOLD = ['#FFE98A', '#FACC15', '#D9A514'] as const;

interface ReceiptProps {
  title: string;
  amount: string;
  amountColor?: string;
  /** Money that leaves is gold, money that came is green. */
  isGold?: boolean;
  onClose: () => void;
  children?: ReactNode;
}

/** What has been paid, on a tile. It comes up like a light that settles. */
export function Receipt({ title, amount, amountColor, isGold = false, onClose, children }: ReceiptProps) {
  const isLow = useIsLowWindow();
  const [light] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const to = (toValue: number, duration: number) =>
      Animated.timing(light, { toValue, duration, useNativeDriver: true });
    const settle = Animated.sequence([to(1, 400), to(0.8, 200), to(1, 200)]);
    settle.start();
    return () => settle.stop();
  }, [light]);
  return (
    <Animated.View style={[isLow && styles.lying, { opacity: light }]}>
      <UprightTile isReceipt amount={amount} amountColor={amountColor}>
        <Gradient colors={isGold ? GOLD : GREEN} style={styles.disc}>
          <IconTick size={34} color={isGold ? '#3A2704' : '#FFFFFF'} strokeWidth={3.2} />
        </Gradient>
        <DialogTitle style={styles.title}>{title}</DialogTitle>
      </UprightTile>
      <View style={isLow && styles.beside}>
        {children}
        <Button title="Fechar" style={styles.close} onPress={onClose} />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  lying: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  beside: { flex: 1 },
  disc: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 30,
  },
  title: { color: ivory.ink, ...typeset.money, fontWeight: '800' },
  close: { minHeight: 50, marginTop: 18 },
});
