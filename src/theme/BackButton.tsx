import { StyleSheet, View } from 'react-native';
import { EdgePressable } from './EdgePressable';
import { IconChevronLeft } from './icons';
import { dark } from './tokens';

/** Stands at the left end of a top bar. */
export const BackButton = ({ onPress }: { onPress: () => void }) => (
  <EdgePressable accessibilityLabel="Voltar" style={styles.target} clicks onPress={onPress}>
    <View style={styles.button}>
      <IconChevronLeft size={22} color={dark.text} />
    </View>
  </EdgePressable>
);

const styles = StyleSheet.create({
  // Larger than the drawing, and in its place; browsers know no `hitSlop`.
  target: { width: 44, height: 44, margin: -4, alignItems: 'center', justifyContent: 'center' },
  button: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
});
