import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { Notice } from '../../theme/Notice';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { KycEmailSupportNote } from '../parts/KycEmailSupportNote';
import type { KycPhotoSlot, KycPreparedPhoto } from './kycPhoto';
import type { PhotoSource } from './useKycPhotoPicker';
import type { KycWizard } from './useKycWizard';
import { KycCard } from '../parts/KycCard';
import { KycDocumentPhotosStep } from './KycDocumentPhotosStep';
import { KycDocumentTypeStep } from './KycDocumentTypeStep';
import { KycPhotoChoiceModal, KycPhotoPreviewModal } from './KycPhotoModals';
import { KycSelfieStep } from './KycSelfieStep';
import { KycUploadStep } from './KycUploadStep';
import { KycWizardSteps } from './KycWizardSteps';

/** The system opens no camera over a dialog that has yet to go. */
const SHEET_CLOSES_MS = 60;

interface KycDocumentWizardProps {
  wizard: KycWizard;
  /** What else can be mended of a refusal. */
  children?: ReactNode;
}

/** The player's way from the choice of a document to its upload. `KycWizardFooter` leads through it. */
export function KycDocumentWizard({ wizard, children }: KycDocumentWizardProps) {
  const [choosingFor, setChoosingFor] = useState<KycPhotoSlot | null>(null);
  const [preview, setPreview] = useState<KycPreparedPhoto | null>(null);
  useCloseOnLeave(() => {
    setChoosingFor(null);
    setPreview(null);
  });

  const pickFrom = (source: PhotoSource) => {
    setChoosingFor(null);
    if (choosingFor) setTimeout(() => void wizard.pick(choosingFor, source), SHEET_CLOSES_MS);
  };

  return (
    <>
      {wizard.formerRefusal ? (
        <Notice style={styles.refusal}>
          <Text style={styles.refusalLabel}>Corrija o motivo anterior:</Text>
          <Text style={styles.refusalText}>{wizard.formerRefusal}</Text>
        </Notice>
      ) : null}
      {wizard.step < 3 && children}
      <KycWizardSteps step={wizard.step} />
      <View onLayout={wizard.noteStepPlace}>
        <KycCard>
          {wizard.step === 0 && <KycDocumentTypeStep wizard={wizard} />}
          {wizard.step === 1 && (
            <KycDocumentPhotosStep wizard={wizard} onChooseSource={setChoosingFor} onPreview={setPreview} />
          )}
          {wizard.step === 2 && <KycSelfieStep wizard={wizard} onPreview={setPreview} />}
          {wizard.step === 3 && <KycUploadStep wizard={wizard} />}
        </KycCard>
      </View>
      {wizard.step >= 2 && <KycEmailSupportNote prominent />}
      <KycPhotoChoiceModal
        visible={choosingFor !== null}
        onChoose={pickFrom}
        onClose={() => setChoosingFor(null)}
      />
      <KycPhotoPreviewModal photo={preview} onClose={() => setPreview(null)} />
    </>
  );
}

const styles = StyleSheet.create({
  refusal: { marginTop: 12 },
  refusalLabel: { color: colors.warning, ...typeset.small, fontWeight: '700' },
  refusalText: { marginTop: 2, color: '#F3E9D0', ...typeset.note },
});
