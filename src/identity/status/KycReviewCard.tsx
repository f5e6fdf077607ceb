import { Button } from '../../theme/Button';
import { StepTitle } from '../../theme/StepTitle';
import { Text } from '../../theme/Text';
import { cardStyles } from '../parts/cardStyles';

export const KycReviewCard = ({ onBack }: { onBack: () => void }) => (
  <>
    <StepTitle style={[cardStyles.title, cardStyles.centred]}>Em revisão</StepTitle>
    <Text style={[cardStyles.text, cardStyles.centred]}>
      Recebemos seus documentos. A análise leva até 48 horas. Você será avisado quando houver uma decisão.
    </Text>
    <Button variant="quiet" title="Voltar" style={cardStyles.only} onPress={onBack} />
  </>
);
