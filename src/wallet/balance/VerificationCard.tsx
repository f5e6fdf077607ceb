import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { IconTick } from '../../theme/icons';
import { CachedImage } from '../../theme/images/CachedImage';
import { Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

const BENEFITS = ['Mais segurança', 'Saques via Pix', 'Acesso a torneios'];

interface Words {
  title: string;
  line: string;
  action?: string;
  benefits?: readonly string[];
}

function wordsFor(documents: string, reviewNotes: string): Words {
  if (documents === 'PENDING')
    return { title: 'Em revisão', line: 'Documentos em revisão — aguarde até 48 horas.' };
  if (documents === 'REJECTED')
    return {
      title: 'Documentos rejeitados',
      line: reviewNotes
        ? `Motivo: ${reviewNotes}`
        : 'Documentos rejeitados. Abra a verificação para ver o motivo e enviar novamente.',
      action: 'Ver motivo',
    };
  return {
    title: 'Verificar conta',
    line: 'Envie seus dados para liberar saques.',
    action: 'Verificar conta',
    benefits: BENEFITS,
  };
}

interface VerificationCardProps {
  /** As the server calls their state. */
  documents: string;
  reviewNotes: string;
  onOpen: () => void;
}

/** Stands in the wallet until the player's identity is known. */
export function VerificationCard({ documents, reviewNotes, onOpen }: VerificationCardProps) {
  const { title, line, action, benefits } = wordsFor(documents, reviewNotes);
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <CachedImage
          source={require('../../../assets/wallet/kyc-shield-3d.png')}
          accessible={false}
          style={styles.shield}
        />
        <View style={styles.texts}>
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.line}>{line}</Text>
        </View>
        {action && (
          <Button
            variant="play"
            title={action}
            style={styles.action}
            textStyle={typeset.row}
            onPress={onOpen}
          />
        )}
      </View>
      {benefits && (
        <View style={styles.benefits}>
          {benefits.map((benefit) => (
            <View key={benefit} style={styles.benefit}>
              <IconTick size={17} color="#4ADE80" strokeWidth={3} />
              <Text style={styles.benefitText}>{benefit}</Text>
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    padding: 12,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: 'rgba(245,179,1,0.5)',
    backgroundColor: '#171710',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  shield: { width: 46, height: 48 },
  texts: { flex: 1, minWidth: 0 },
  title: { color: colors.textPrimary, ...typeset.label, fontWeight: '700' },
  line: { color: '#DCE0D2', ...typeset.small },
  action: { height: 40, paddingVertical: 0, paddingHorizontal: 12 },
  benefits: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 8,
    marginTop: 12,
    paddingTop: 11,
    borderTopWidth: 1,
    borderTopColor: 'rgba(255,255,255,0.09)',
  },
  benefit: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  // Two lines, as wide as their longer word.
  benefitText: { maxWidth: 66, color: dark.textQuiet, ...typeset.small, fontWeight: '600' },
});
