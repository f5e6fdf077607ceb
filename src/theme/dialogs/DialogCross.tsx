import { StyleSheet } from 'react-native';
import { EdgePressable } from '../EdgePressable';
import { IconX } from '../icons';
import { dark } from '../tokens';

/** In the upper right corner of a dialog; it stays where it is while the rest scrolls. */
export const DialogCross = ({
  onPress,
  accessibilityLabel = 'Fechar',
}: {
  onPress: () => void;
  accessibilityLabel?: string;
}) => (
  <EdgePressable accessibilityLabel={accessibilityLabel} style={styles.cross} clicks onPress={onPress}>
    <IconX size={22} color={dark.textQuiet} strokeWidth={2.2} />
  </EdgePressable>
);

const styles = StyleSheet.create({
  cross: {
    position: 'absolute',
    top: 8,
    right: 4,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
