import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { Spinner } from '../../theme/Spinner';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface DeadlineNoticeProps {
  text: string;
  titleId: string;
  onOpenWaitingRoom: () => void;
}

/** Stands in the place of a call whose time is up, until the server knows what became of the table. */
export const DeadlineNotice = ({ text, titleId, onOpenWaitingRoom }: DeadlineNoticeProps) => (
  <View style={styles.notice}>
    <Text id={titleId} accessibilityRole="header" style={styles.title}>
      Prazo encerrado
    </Text>
    <Text style={styles.text}>{text}</Text>
    <Spinner isTold size={28} color={dark.greenBright} style={styles.spinner} />
    <Button title="Sala de espera" style={styles.button} onPress={onOpenWaitingRoom} />
  </View>
);

const styles = StyleSheet.create({
  notice: { padding: 20 },
  title: { ...typeset.title, color: dark.text },
  text: { ...typeset.text, marginTop: 8, color: dark.textMid },
  spinner: { marginVertical: 16 },
  button: { height: 50, paddingVertical: 0 },
});
