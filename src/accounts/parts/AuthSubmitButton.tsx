import ArrowRight from 'lucide-react-native/icons/arrow-right';
import { StyleSheet } from 'react-native';
import { Button } from '../../theme/Button';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface AuthSubmitButtonProps {
  title: string;
  onPress: () => void;
  loading?: boolean;
  disabled?: boolean;
  /** Leads on to something else, and does not only confirm. */
  arrow?: boolean;
}

/** The one main button of a screen on the way in. */
export const AuthSubmitButton = ({ arrow = false, ...button }: AuthSubmitButtonProps) => (
  <Button
    {...button}
    after={arrow && <ArrowRight size={20} color={colors.textOnPrimary} strokeWidth={2.4} />}
    style={styles.button}
    textStyle={styles.label}
  />
);

const styles = StyleSheet.create({
  button: { height: 54, paddingVertical: 0, marginTop: 8 },
  label: typeset.money,
});
