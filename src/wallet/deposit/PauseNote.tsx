import { StyleSheet } from 'react-native';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { brasiliaDateAndMinute } from '../../utils/clockTexts';

/** Whoever pays in during a pause knows what the money is good for. */
export const PauseNote = ({ endsAt }: { endsAt: number }) =>
  endsAt > 0 && (
    <Text style={styles.note}>
      Sua pausa vai até {brasiliaDateAndMinute(endsAt)}. Até lá, este dinheiro só pode ser sacado.
    </Text>
  );

const styles = StyleSheet.create({
  note: { marginTop: 10, color: colors.warning, ...typeset.small, fontWeight: '600', textAlign: 'center' },
});
