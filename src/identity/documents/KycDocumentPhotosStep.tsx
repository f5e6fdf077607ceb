import { StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { StepTitle } from '../../theme/StepTitle';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { KYC_RG_CPF_PHOTO_HINT, shouldShowRgCpfPhotoSlot } from '../kycRules';
import { photoIn } from './kycDraftRecord';
import type { KycPhotoSlot, KycPreparedPhoto } from './kycPhoto';
import type { KycWizard } from './useKycWizard';
import { AttachedPhoto } from './AttachedPhoto';
import { EmptyPhotoPlace } from './EmptyPhotoPlace';
import { PhotoButtons } from './PhotoButtons';
import { stepStyles } from './stepStyles';

interface Section {
  slot: KycPhotoSlot;
  title: string;
  hint?: string;
  guide: ImageSourcePropType;
}

const FRONT: Section = {
  slot: 'front',
  title: 'Frente',
  guide: require('../../../assets/identity/guia-frente.png'),
};
const BACK: Section = {
  slot: 'back',
  title: 'Verso (opcional)',
  hint: 'Foto única da CNH aberta serve.',
  guide: require('../../../assets/identity/guia-verso.png'),
};
const CPF: Section = {
  slot: 'cpf_document',
  title: 'Foto do CPF (opcional)',
  guide: require('../../../assets/identity/guia-cpf.png'),
};

interface KycDocumentPhotosStepProps {
  wizard: KycWizard;
  /** The empty place was tapped, which leaves open where the photo is to come from. */
  onChooseSource: (slot: KycPhotoSlot) => void;
  onPreview: (photo: KycPreparedPhoto) => void;
}

export function KycDocumentPhotosStep({ wizard, onChooseSource, onPreview }: KycDocumentPhotosStepProps) {
  const { documents, preparing, pick } = wizard;
  const needsCpfPhoto = shouldShowRgCpfPhotoSlot(documents.docType);
  return (
    <>
      <StepTitle style={[stepStyles.title, stepStyles.twoLines]}>
        Tire ou anexe uma foto do documento
      </StepTitle>
      {needsCpfPhoto && <Text style={styles.advice}>{KYC_RG_CPF_PHOTO_HINT}</Text>}
      {[FRONT, BACK, ...(needsCpfPhoto ? [CPF] : [])].map(({ slot, title, hint, guide }) => {
        const photo = photoIn(documents, slot);
        return (
          <View key={slot} style={styles.section}>
            <Text style={styles.title}>{title}</Text>
            {hint && <Text style={styles.hint}>{hint}</Text>}
            <View style={styles.place}>
              {photo ? (
                <AttachedPhoto
                  key={photo.uri}
                  photo={photo}
                  label={title}
                  style={styles.photo}
                  onPress={() => onPreview(photo)}
                  onRemove={() => wizard.removePhoto(slot)}
                />
              ) : (
                <EmptyPhotoPlace
                  label={title}
                  guide={guide}
                  isRequired={slot === 'front'}
                  isBusy={preparing === slot}
                  onPress={() =>
                    slot === 'cpf_document' ? void pick(slot, 'gallery') : onChooseSource(slot)
                  }
                />
              )}
            </View>
            <PhotoButtons
              label={title}
              isNext={slot === 'front' && !photo}
              onPick={(source) => void pick(slot, source)}
            />
          </View>
        );
      })}
    </>
  );
}

const styles = StyleSheet.create({
  advice: { marginTop: 6, color: dark.textQuiet, ...typeset.hint },
  section: { marginTop: 16 },
  title: { color: dark.text, ...typeset.label, fontWeight: '700' },
  hint: { marginTop: 1, color: dark.textSecond, ...typeset.hint },
  place: { width: '65%', maxWidth: 260, aspectRatio: 1.3, alignSelf: 'center', marginTop: 10 },
  photo: { flex: 1 },
});
