import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogSurface } from '../../theme/dialogs/DialogSurface';
import { isTablet } from '../../theme/scale';
import { hasConsent, storeConsent } from '../consent';
import { ConsentAgeStep } from './ConsentAgeStep';
import { ConsentTermsStep } from './ConsentTermsStep';

interface ConsentModalProps {
  /** The player is where the questions belong; they wait meanwhile. */
  isFocused?: boolean;
  /** Once: the device has the player's consent, be it from an earlier day. */
  onAccepted?: () => void;
}

/** Asks for age and terms until both are given; there is no way around it. */
export function ConsentModal({ isFocused = true, onAccepted }: ConsentModalProps) {
  const [step, setStep] = useState<'age' | 'terms' | null>(null);
  const report = useEffectEvent(() => onAccepted?.());

  useEffect(() => {
    void hasConsent().then((isGiven) => (isGiven ? report() : setStep('age')));
  }, []);

  const accept = async () => {
    await storeConsent();
    setStep(null);
    onAccepted?.();
  };

  return (
    // Hardly anything of the lobby shines through.
    <BlurModal visible={isFocused && step !== null} shade={0.78}>
      <View style={styles.ground}>
        {step === 'age' && (
          <DialogSurface style={styles.card}>
            <ConsentAgeStep onAdult={() => setStep('terms')} />
          </DialogSurface>
        )}
        {step === 'terms' && (
          <DialogSurface style={[styles.card, styles.termsCard]}>
            {/* What could not be stored can be tried again. */}
            <ConsentTermsStep onAccept={() => void accept().catch(() => undefined)} />
          </DialogSurface>
        )}
      </View>
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, paddingVertical: 16 },
  card: { maxWidth: isTablet ? 740 : 420 },
  termsCard: { flexShrink: 1, maxHeight: isTablet ? 860 : 520 },
});
