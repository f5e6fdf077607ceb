import { StyleSheet } from 'react-native';
import { showAlert } from '../../platform/alertDialog';
import { Button } from '../../theme/Button';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { IconShieldAlert } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { noteStyle } from './noteStyle';
import { ReadHint } from './ReadHint';
import { ReadScroll } from './ReadScroll';
import { useReadToEnd } from './useReadToEnd';

const refuseMinor = () =>
  showAlert(
    'Acesso Restrito',
    'O Pedravox é exclusivo para maiores de 18 anos. O uso por menores é proibido por lei.',
  );

export function ConsentAgeStep({ onAdult }: { onAdult: () => void }) {
  const reading = useReadToEnd();
  return (
    <ReadScroll reading={reading}>
      <IconShieldAlert
        size={56}
        color={colors.warning}
        strokeWidth={1.7}
        accessibilityLabel="Aviso de idade"
        style={styles.icon}
      />
      <DialogTitle style={styles.title}>Verificação de Idade</DialogTitle>
      <Text style={styles.text}>
        O Pedravox é uma plataforma de jogos de habilidade com prêmios em dinheiro real.
      </Text>
      <Text style={styles.text}>
        O acesso é <Text style={styles.strong}>exclusivo para maiores de 18 anos</Text> residentes no Brasil.
      </Text>
      <Text style={styles.text}>
        O uso por menores de 18 anos é estritamente proibido e sujeito a penalidades legais.
      </Text>
      <ReadHint reading={reading}>Role para baixo para continuar</ReadHint>
      <Button
        title="Tenho 18 anos ou mais"
        disabled={reading.progress === 'unread'}
        style={styles.main}
        onPress={onAdult}
      />
      <Button title="Não tenho 18 anos" variant="quiet" onPress={refuseMinor} />
      <Text style={[noteStyle, styles.note]}>
        Ao continuar, você declara sob responsabilidade legal ter 18 anos ou mais.
      </Text>
    </ReadScroll>
  );
}

const styles = StyleSheet.create({
  // The drawing has room of its own around it.
  icon: { marginLeft: -7 },
  title: { color: colors.textPrimary, ...typeset.title, marginVertical: 12 },
  text: { color: dark.textMid, ...typeset.text, letterSpacing: -0.1, marginBottom: 10 },
  strong: { color: colors.textPrimary, fontWeight: '700' },
  main: { minHeight: 50, marginTop: 10, marginBottom: 13 },
  note: { marginTop: 14 },
});
