import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { joinLastWords } from '../../utils/joinLastWords';
import { noteStyle } from './noteStyle';
import { ReadHint } from './ReadHint';
import { ReadScroll } from './ReadScroll';
import { useReadToEnd } from './useReadToEnd';

const SECTIONS = [
  {
    title: '1. Natureza do Serviço',
    text: 'Partidas de dominó com prêmios em dinheiro real, pagos por Pix. Você também pode perder dinheiro.',
  },
  {
    title: '2. Conta Única',
    text: 'Cada pessoa pode ter só uma conta. Abrir várias leva ao banimento definitivo.',
  },
  {
    title: '3. Depósitos e Saques',
    text: 'Só por Pix. A taxa de serviço em vigor é descontada do prêmio. O valor mínimo e o prazo do saque estão na Carteira.',
  },
  {
    title: '4. Jogo Responsável',
    text: 'Ao usar o serviço, você se compromete a jogar com responsabilidade. Você pode pedir a autoexclusão quando quiser, em Jogo Responsável.',
  },
  {
    title: '5. Conduta',
    text: 'Robôs, jogo combinado, VPN e fraude são proibidos e levam ao banimento imediato.',
  },
  {
    title: '6. Privacidade (LGPD)',
    text: 'Cuidamos dos seus dados pessoais como manda a Lei nº 13.709/2018. Você pode pedir a exclusão deles quando quiser.',
  },
];

export function ConsentTermsStep({ onAccept }: { onAccept: () => void }) {
  const reading = useReadToEnd();
  return (
    <ReadScroll reading={reading}>
      <DialogTitle style={styles.title}>Termos de Uso</DialogTitle>
      <ReadHint reading={reading}>Role até o final para continuar</ReadHint>
      {SECTIONS.map(({ title, text }) => (
        <View key={title} style={styles.section}>
          <Text accessibilityRole="header" style={styles.heading}>
            {title}
          </Text>
          <Text style={styles.text}>{joinLastWords(text)}</Text>
        </View>
      ))}
      <Text style={[noteStyle, styles.footer]}>
        {joinLastWords(
          'Ao aceitar, você confirma que leu e concorda com os Termos de Uso e a Política de Privacidade completos, disponíveis no menu Configurações do aplicativo.',
        )}
      </Text>
      <Button
        title="Li e aceito os Termos"
        disabled={reading.progress === 'unread'}
        style={styles.accept}
        onPress={onAccept}
      />
    </ReadScroll>
  );
}

const styles = StyleSheet.create({
  title: { color: colors.textPrimary, ...typeset.title, marginBottom: 4 },
  section: { marginTop: 16, gap: 3 },
  heading: { color: colors.textPrimary, ...typeset.label, fontWeight: '700' },
  text: { color: 'rgba(255,255,255,0.86)', ...typeset.note },
  footer: { marginTop: 20 },
  accept: { minHeight: 50, marginTop: 16 },
});
