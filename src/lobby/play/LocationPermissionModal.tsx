import { StyleSheet, View } from 'react-native';
import { canOpenAppSettings, openAppSettings } from '../../platform/openUrl';
import { Button } from '../../theme/Button';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import {
  locationPermissionBlockedInstructions,
  locationPermissionRetryHint,
  locationPermissionWhyText,
} from './locationGuidance';

interface LocationPermissionModalProps {
  /** "blocked": the system will not ask again. */
  variant: 'retry' | 'blocked' | null;
  onClose: () => void;
  onRetry: () => void;
  onOpenSettings?: () => void;
}

const BlockedSteps = () => (
  <View style={styles.steps}>
    {locationPermissionBlockedInstructions.map((step, index) => (
      <View key={step} accessible style={styles.step}>
        <Text style={styles.number}>{`${index + 1}.`}</Text>
        <Text style={[styles.text, styles.stepText]}>{step}</Text>
      </View>
    ))}
  </View>
);

/** Why the tables for four need the position, and how to allow it. */
export function LocationPermissionModal({
  variant,
  onClose,
  onRetry,
  onOpenSettings,
}: LocationPermissionModalProps) {
  const retry = { title: 'Tentar novamente', onPress: onRetry };
  const settings = {
    title: 'Abrir configurações',
    onPress: () => {
      onOpenSettings?.();
      void openAppSettings();
    },
  };
  const leadsToSettings = variant === 'blocked' && canOpenAppSettings;
  return (
    <BlurModal visible={variant !== null} onRequestClose={onClose}>
      {variant && (
        <DialogCard
          title="Localização necessária"
          text={locationPermissionWhyText}
          main={leadsToSettings ? settings : retry}
          second={{ title: 'Cancelar', onPress: onClose }}
        >
          {variant === 'blocked' ? (
            <BlockedSteps />
          ) : (
            <Text style={styles.text}>{locationPermissionRetryHint}</Text>
          )}
          {leadsToSettings && <Button {...retry} variant="quiet" style={styles.retry} />}
        </DialogCard>
      )}
      <DialogBackdrop onPress={onClose} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  text: { color: dark.textLow, ...typeset.note },
  steps: { gap: 10 },
  step: { flexDirection: 'row' },
  number: { width: 22, color: dark.textLow, ...typeset.note, fontWeight: '700' },
  stepText: { flex: 1 },
  retry: { marginTop: 16 },
});
