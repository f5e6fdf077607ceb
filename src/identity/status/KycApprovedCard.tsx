import { openRoute } from '../../navigation/navigationRef';
import { Button } from '../../theme/Button';
import { StepTitle } from '../../theme/StepTitle';
import { Text } from '../../theme/Text';
import type { KycStatus } from '../kycStatus';
import { cardStyles } from '../parts/cardStyles';
import { CpfEntry } from '../personalData/CpfEntry';

/** What approval has brought, or what is still missing after it. */
function approvedText({ isWithdrawReady, needsCpf, needsWithdrawPin }: KycStatus): string {
  if (isWithdrawReady) return 'Seus documentos foram aprovados. Saques via Pix estão liberados.';
  if (needsCpf)
    return 'Documentos aprovados. Ainda falta cadastrar um CPF válido para depositar e sacar via Pix.';
  if (needsWithdrawPin) return 'Documentos aprovados. Crie seu PIN de saque para liberar saques via Pix.';
  return 'Documentos aprovados. Você já pode jogar.';
}

interface KycApprovedCardProps {
  status: KycStatus;
  onCpfVerified: () => Promise<void>;
  onBack: () => void;
}

export function KycApprovedCard({ status, onCpfVerified, onBack }: KycApprovedCardProps) {
  const isPinNext = !status.needsCpf && status.needsWithdrawPin;
  return (
    <>
      <StepTitle style={[cardStyles.title, cardStyles.centred]}>Identidade verificada</StepTitle>
      <Text style={[cardStyles.text, cardStyles.centred]}>{approvedText(status)}</Text>
      {status.needsCpf && <CpfEntry title="Verificar CPF" onVerified={onCpfVerified} />}
      {isPinNext && (
        <Button
          title="Criar PIN de saque"
          style={[cardStyles.main, cardStyles.only]}
          onPress={() => openRoute('WithdrawPinSetup')}
        />
      )}
      {!status.needsCpf && !isPinNext && (
        <Button variant="quiet" title="Voltar" style={cardStyles.only} onPress={onBack} />
      )}
    </>
  );
}
