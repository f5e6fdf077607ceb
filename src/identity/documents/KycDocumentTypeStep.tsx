import { Image, StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { EdgePressable } from '../../theme/EdgePressable';
import { StepTitle } from '../../theme/StepTitle';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { KycDocumentType } from './kycPhoto';
import type { KycWizard } from './useKycWizard';
import { DOCUMENT_PICTURES } from './documentPictures';
import { KycStepHint } from './KycStepHint';
import { stepStyles } from './stepStyles';

const OPTIONS: readonly { value: KycDocumentType; label: string }[] = [
  { value: 'CNH', label: 'CNH (Habilitação)' },
  { value: 'RG', label: 'RG' },
];

const CHOSEN_FACE = { colors: ivory.face, edge: ivory.edge, edgeRight: 1, edgeBelow: 3 };

export const KycDocumentTypeStep = ({ wizard }: { wizard: KycWizard }) => (
  <>
    <StepTitle style={[stepStyles.title, stepStyles.twoLines]}>
      Escolha o documento que você vai usar
    </StepTitle>
    <View accessibilityRole="radiogroup" accessibilityLabel="Documento" style={styles.options}>
      {OPTIONS.map(({ value, label }) => {
        const isChosen = wizard.documents.docType === value;
        return (
          <EdgePressable
            key={value}
            accessibilityRole="radio"
            aria-checked={isChosen}
            face={isChosen ? CHOSEN_FACE : undefined}
            clicks
            style={[styles.option, isChosen && styles.chosen]}
            onPress={() => wizard.chooseType(value)}
          >
            <Image accessible={false} source={DOCUMENT_PICTURES[value]} style={styles.picture} />
            <Text style={[styles.label, isChosen && styles.chosenLabel]}>{label}</Text>
          </EdgePressable>
        );
      })}
    </View>
    <View style={styles.end}>
      <KycStepHint wizard={wizard} />
      <Button
        title="Próximo"
        style={[stepStyles.main, wizard.isBlocked && stepStyles.blocked]}
        onPress={wizard.next}
      />
    </View>
  </>
);

const styles = StyleSheet.create({
  options: { flexDirection: 'row', gap: 8, marginTop: 14 },
  option: {
    flex: 1,
    alignItems: 'center',
    gap: 10,
    paddingTop: 15,
    paddingBottom: 12,
    paddingHorizontal: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.14)',
    backgroundColor: '#0B160F',
  },
  chosen: { borderColor: 'transparent', backgroundColor: 'transparent' },
  picture: { width: '100%', maxWidth: 114, height: 'auto', aspectRatio: 114 / 74, borderRadius: 5 },
  label: { color: dark.textQuiet, ...typeset.row, fontWeight: '600', textAlign: 'center' },
  chosenLabel: { color: ivory.ink, fontWeight: '700' },
  end: { gap: 12, marginTop: 16 },
});
