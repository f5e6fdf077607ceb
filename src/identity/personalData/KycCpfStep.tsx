import { Button } from '../../theme/Button';
import { StepTitle } from '../../theme/StepTitle';
import { Text } from '../../theme/Text';
import { cardStyles } from '../parts/cardStyles';
import { CpfEntry } from './CpfEntry';

interface KycCpfStepProps {
  onVerified: () => Promise<void>;
  onBack: () => void;
}

export const KycCpfStep = ({ onVerified, onBack }: KycCpfStepProps) => (
  <>
    <StepTitle style={cardStyles.title}>CPF obrigatório</StepTitle>
    <Text style={cardStyles.text}>
      Antes de enviar documentos, verifique seu CPF. Assim, após a aprovação, você poderá jogar, depositar e
      sacar sem bloqueios.
    </Text>
    <CpfEntry title="Verificar CPF e continuar" onVerified={onVerified} />
    <Button variant="quiet" title="Voltar" style={cardStyles.second} onPress={onBack} />
  </>
);
