import { StyleSheet } from 'react-native';
import { Button } from '../../../theme/Button';

interface ActionButtonProps {
  title: string;
  disabled?: boolean;
  onPress: () => void;
}

/** Silent: what it does sounds by itself. */
export const ActionButton = (props: ActionButtonProps) => (
  <Button {...props} silent variant="play" style={styles.button} />
);

const styles = StyleSheet.create({
  button: {
    height: 44,
    paddingVertical: 0,
    paddingHorizontal: 22,
    // The face ends at the border: what can be touched is higher than what is drawn.
    borderColor: 'transparent',
    borderTopWidth: 2,
    borderBottomWidth: 2,
  },
});
