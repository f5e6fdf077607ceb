import { StyleSheet } from 'react-native';
import { EdgePressable } from './EdgePressable';
import { IconSettings } from './icons';
import { dark, radius } from './tokens';

interface GearButtonProps {
  color?: string;
  onPress: () => void;
}

/** On a screen: leads to its settings. */
export const GearButton = ({ color, onPress }: GearButtonProps) => (
  <EdgePressable accessibilityLabel="Configurações" hitSlop={4} clicks style={styles.gear} onPress={onPress}>
    <IconSettings size={19} color={color} />
  </EdgePressable>
);

const styles = StyleSheet.create({
  gear: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
});
