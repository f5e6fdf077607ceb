import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { KycStatus } from '../kycStatus';
import { displayReviewNote } from '../personalData/cpfRefusal';
import { cardStyles } from '../parts/cardStyles';
import { IdentityCorrectionForm } from '../personalData/IdentityCorrectionForm';
import { WayTile } from './WayTile';

interface KycRejectedCardProps {
  status: KycStatus;
  onCorrected: () => Promise<void>;
  onResend: () => void;
  onBack: () => void;
}

/** The documents come back: why, and what can be done about it. */
export const KycRejectedCard = ({ status, onCorrected, onResend, onBack }: KycRejectedCardProps) => (
  <>
    <View style={styles.head}>
      <View style={styles.headTexts}>
        <Text accessibilityRole="header" style={styles.title}>
          Documentos rejeitados
        </Text>
        <Text style={styles.line}>Envie novamente com as correções abaixo.</Text>
      </View>
      <View aria-hidden importantForAccessibility="no-hide-descendants">
        <WayTile place="documents" state="rejected" />
      </View>
    </View>
    <Text style={styles.label}>Motivo da rejeição</Text>
    <View style={styles.reason}>
      <Text style={styles.reasonText}>{displayReviewNote(status.reviewNotes, true)}</Text>
    </View>
    <IdentityCorrectionForm status={status} onSaved={onCorrected} />
    <Button title="Enviar novamente" style={[cardStyles.main, cardStyles.second]} onPress={onResend} />
    <Button variant="quiet" title="Voltar" style={cardStyles.second} onPress={onBack} />
  </>
);

const styles = StyleSheet.create({
  // To the sides of its card.
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: -16,
    marginHorizontal: -16,
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: 'rgba(248,113,113,0.3)',
    backgroundColor: '#251312',
  },
  headTexts: { flex: 1 },
  title: { color: colors.textPrimary, ...typeset.money, fontWeight: '800' },
  line: { color: '#FBE3E0', ...typeset.row },
  label: {
    marginTop: 16,
    marginBottom: 6,
    color: dark.textSecond,
    ...typeset.tiny,
    fontWeight: '700',
    letterSpacing: 0.6,
    textTransform: 'uppercase',
  },
  reason: {
    paddingVertical: 11,
    paddingHorizontal: 14,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.1)',
    backgroundColor: dark.bgElev,
  },
  reasonText: { color: colors.textPrimary, ...typeset.text, fontWeight: '600' },
});
