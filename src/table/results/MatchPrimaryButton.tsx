import { StyleSheet } from 'react-native';
import { Button } from '../../theme/Button';

interface MatchPrimaryButtonProps {
  label: string;
  onPress: () => void;
}

export const MatchPrimaryButton = ({ label, onPress }: MatchPrimaryButtonProps) => (
  <Button title={label} onPress={onPress} style={styles.button} />
);

const styles = StyleSheet.create({
  button: { width: '100%', maxWidth: 320, minHeight: 50, marginTop: 4 },
});
