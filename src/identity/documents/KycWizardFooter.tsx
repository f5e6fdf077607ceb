import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { canOpenAppSettings, openAppSettings } from '../../platform/openUrl';
import { Button } from '../../theme/Button';
import { IconSettings } from '../../theme/icons';
import { desktopColumn } from '../../theme/layout';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { KycWizard } from './useKycWizard';
import { KycStepHint } from './KycStepHint';
import { KycUploadNotice } from './KycUploadNotice';
import { stepStyles } from './stepStyles';

/** Below the column of the photos: what is missing, and the way on and back. */
export function KycWizardFooter({ wizard }: { wizard: KycWizard }) {
  const { bottom } = useSafeAreaInsets();
  const { step } = wizard;
  if (step !== 1 && step !== 2) return null;
  return (
    <View style={[styles.footer, { paddingBottom: bottom + 15 }]}>
      <View style={[desktopColumn, styles.column]}>
        {step === 2 && wizard.uploadTrouble && (
          <View accessibilityRole="alert">
            <KycUploadNotice wizard={wizard} />
          </View>
        )}
        <KycStepHint wizard={wizard} />
        {wizard.isCameraRefused && canOpenAppSettings && (
          <Button
            variant="quiet"
            title="Abrir configurações"
            before={<IconSettings size={17} color={dark.textQuiet} />}
            style={styles.settings}
            textStyle={typeset.row}
            onPress={() => void openAppSettings()}
          />
        )}
        <View style={styles.buttons}>
          <Button variant="quiet" title="Voltar" style={styles.back} onPress={wizard.back} />
          <Button
            title={step === 1 ? 'Próximo' : 'Enviar'}
            style={[stepStyles.main, styles.next, wizard.isBlocked && stepStyles.blocked]}
            onPress={step === 1 ? wizard.next : wizard.submit}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    paddingTop: 10,
    paddingHorizontal: 12,
    borderTopWidth: 1,
    borderTopColor: dark.divider,
    backgroundColor: dark.bgElev,
  },
  column: { gap: 10 },
  settings: { minHeight: 44, paddingVertical: 0 },
  buttons: { flexDirection: 'row', gap: 8 },
  back: { width: 112, minHeight: 50, paddingHorizontal: 8 },
  next: { flex: 1 },
});
