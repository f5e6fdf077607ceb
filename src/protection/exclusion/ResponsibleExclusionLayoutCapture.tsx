import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { FadeIn } from '../../theme/motion/FadeIn';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { DepositLimitFields } from '../DepositDailyLimitSettings';
import { useDepositLimits } from '../limits/useDepositLimits';
import { ProtectionCard, ProtectionText } from '../parts/ProtectionSection';

interface ResponsibleExclusionLayoutCaptureProps {
  disabled: boolean;
  onPressPermanent: () => void;
}

/** The limits for deposits, and below them the way out for good. */
export function ResponsibleExclusionLayoutCapture({
  disabled,
  onPressPermanent,
}: ResponsibleExclusionLayoutCaptureProps) {
  const deposits = useDepositLimits();
  // What can be undone comes first, or a note that it is missing.
  const isHere = deposits.of.data !== null || deposits.of.failure !== null;
  return (
    <View testID="responsible-exclusion-layout-capture" style={styles.block}>
      <ProtectionText>Limite de depósito, o mesmo da Carteira:</ProtectionText>
      <ProtectionCard>
        <DepositLimitFields {...deposits} />
        <View testID="responsible-limits-deposit-divider" style={styles.divider} />
        <FadeIn isHere={isHere}>
          <View testID="responsible-section-permanent-exclusion" style={styles.zone}>
            <Text accessibilityRole="header" style={styles.title}>
              Autoexclusão permanente
            </Text>
            <ProtectionText>
              Bloqueio definitivo da conta para jogos e depósitos. Esta ação é irreversível.
            </ProtectionText>
            <Button
              variant="danger"
              title="Ativar autoexclusão permanente"
              accessibilityLabel="Ativar autoexclusão permanente. Somente após confirmação adicional"
              after={<Text style={styles.condition}>Somente após confirmação adicional</Text>}
              busy={disabled}
              disabled={!isHere}
              testID="permanent-exclusion-open"
              style={styles.open}
              onPress={onPressPermanent}
            />
          </View>
        </FadeIn>
      </ProtectionCard>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8, marginTop: 10 },
  divider: { height: 1, marginTop: 8, marginHorizontal: -14, backgroundColor: dark.border },
  zone: { gap: 4, marginTop: 8 },
  title: { color: colors.error, ...typeset.label, fontWeight: '700' },
  open: {
    minHeight: 62,
    flexDirection: 'column',
    gap: 0,
    marginTop: 10,
    marginBottom: 3,
    paddingVertical: 8,
    paddingHorizontal: 12,
  },
  condition: { color: '#2A0808', ...typeset.small, fontWeight: '600', textAlign: 'center' },
});
