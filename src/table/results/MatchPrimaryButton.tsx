import { StyleSheet } from 'react-native';
import { Button } from '../../theme/Button';

interface MatchPrimaryButtonProps {
  label: string;
  /** Who is out has nothing to look forward to behind it. */
  isWayOut?: boolean;
  onPress: () => void;
}

export const MatchPrimaryButton = ({ label, isWayOut = false, onPress }: MatchPrimaryButtonProps) => (
  <Button
    title={label}
    variant={isWayOut ? 'quiet' : 'primary'}
    onPress={onPress}
    style={[styles.button, isWayOut && styles.wayOut]}
    textStyle={isWayOut && styles.wayOutText}
  />
);

const styles = StyleSheet.create({
  button: { width: '100%', maxWidth: 320, minHeight: 50, marginTop: 4 },
  wayOut: { borderColor: 'rgba(248,113,113,0.5)', backgroundColor: 'rgba(248,113,113,0.14)' },
  wayOutText: { color: '#FCA5A5', fontWeight: '700' },
});
