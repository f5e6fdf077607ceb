import Camera from 'lucide-react-native/icons/camera';
import { StyleSheet } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon } from '../../theme/icons';
import { Spinner } from '../../theme/Spinner';
import { StepTitle } from '../../theme/StepTitle';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { KycPreparedPhoto } from './kycPhoto';
import type { KycWizard } from './useKycWizard';
import { AttachedPhoto } from './AttachedPhoto';
import { KycUploadNotice } from './KycUploadNotice';
import { PhotoButtons } from './PhotoButtons';
import { stepStyles } from './stepStyles';

interface KycSelfieStepProps {
  wizard: KycWizard;
  onPreview: (photo: KycPreparedPhoto) => void;
}

export function KycSelfieStep({ wizard, onPreview }: KycSelfieStepProps) {
  const { selfie } = wizard.documents;
  return (
    <>
      <StepTitle style={stepStyles.title}>Tire uma selfie</StepTitle>
      <Text style={styles.hint}>Rosto visível, boa luz, sem óculos escuros.</Text>
      {selfie ? (
        <AttachedPhoto
          key={selfie.uri}
          photo={selfie}
          label="Selfie"
          isRound
          style={styles.circle}
          onPress={() => onPreview(selfie)}
          onRemove={() => wizard.removePhoto('selfie')}
        />
      ) : (
        <EdgePressable
          busy={wizard.preparing === 'selfie'}
          clicks
          style={[styles.circle, styles.empty]}
          onPress={() => void wizard.pick('selfie', 'camera')}
        >
          {wizard.preparing === 'selfie' ? (
            <Spinner isTold size={34} color={dark.greenBright} style={styles.sign} />
          ) : (
            <Icon icon={Camera} size={34} color={ivory.link} strokeWidth={1.7} style={styles.sign} />
          )}
          <Text style={styles.title}>Tirar Selfie</Text>
          <Text style={styles.line}>Use a câmera ao vivo</Text>
        </EdgePressable>
      )}
      <PhotoButtons
        cameraTitle="Tirar selfie"
        label="Selfie"
        isNext={!selfie}
        onPick={(source) => void wizard.pick('selfie', source)}
      />
      <KycUploadNotice wizard={wizard} style={styles.trouble} />
    </>
  );
}

const styles = StyleSheet.create({
  hint: { marginTop: 2, color: dark.textQuiet, ...typeset.row },
  circle: { width: 186, height: 186, alignSelf: 'center', marginTop: 14 },
  empty: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 93,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: dark.greenBright,
    backgroundColor: '#0B160F',
  },
  sign: { marginBottom: 10 },
  title: { color: dark.text, ...typeset.label, fontWeight: '700' },
  line: { maxWidth: 150, color: dark.textSecond, ...typeset.small, textAlign: 'center' },
  trouble: { marginTop: 14 },
});
