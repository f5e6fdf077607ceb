import { Button } from '../../theme/Button';
import { Text } from '../../theme/Text';
import { cardStyles } from './cardStyles';

export const KycReviewCard = ({ onBack }: { onBack: () => void }) => (
  <>
    <Text accessibilityRole="header" style={[cardStyles.title, cardStyles.centred]}>
      Em revisão
    </Text>
    <Text style={[cardStyles.text, cardStyles.centred]}>
      Recebemos seus documentos. A análise leva até 48 horas. Você será avisado quando houver uma decisão.
    </Text>
    <Button variant="quiet" title="Voltar" style={cardStyles.only} onPress={onBack} />
  </>
);
