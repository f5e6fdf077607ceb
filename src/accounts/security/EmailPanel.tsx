import { CodeField } from '../../forms/CodeField';
import { MIN_CODE_LENGTH } from '../../forms/codeLength';
import { EmailField } from '../../forms/EmailField';
import { PinField } from '../../forms/PinField';
import { ResendEmailConfirmationButton } from '../emailConfirmation/ResendEmailConfirmationButton';
import { needsEmailVerification } from '../freePlayConfirmation';
import { PanelButton, PanelStep, PanelText } from './PanelControls';
import { requestCurrentPhoneOtp, type AccountSecurity } from './useAccountSecurity';
import type { useEmailChange } from './useEmailChange';

interface EmailPanelProps {
  security: AccountSecurity;
  change: ReturnType<typeof useEmailChange>;
}

export function EmailPanel({ security: { user, hasPin }, change }: EmailPanelProps) {
  const needsProof = !hasPin && change.values.phoneCode.length < MIN_CODE_LENGTH;

  return (
    <>
      <PanelText>
        Usamos este e-mail para confirmar ingressos de torneios e avisos importantes. Por segurança, confirme
        com PIN ou código do telefone antes de alterar.
      </PanelText>
      {user?.pending_email ? <PanelText>Pendente: {user.pending_email}</PanelText> : null}
      {needsEmailVerification(user) && !user?.pending_email && (
        <PanelStep>
          <PanelText>
            Seu e-mail ainda não foi confirmado. Reenvie o link para o endereço atual abaixo.
          </PanelText>
          <ResendEmailConfirmationButton email={user?.email} />
        </PanelStep>
      )}
      {!hasPin && (
        <PanelStep>
          <PanelButton
            title="Enviar código ao telefone atual"
            variant={needsProof ? 'primary' : 'quiet'}
            onPress={() => void requestCurrentPhoneOtp()}
          />
          <CodeField label="Código telefone atual" {...change.field('phoneCode')} />
        </PanelStep>
      )}
      <PanelStep>
        {hasPin && <PinField label="PIN de saque" {...change.field('pin')} />}
        <EmailField
          label="E-mail"
          placeholder="nome@exemplo.com"
          {...change.field('email')}
          returnKeyType="send"
        />
        <PanelButton
          title={change.isBusy ? 'Salvando…' : 'Salvar e-mail'}
          variant={needsProof ? 'quiet' : 'primary'}
          disabled={change.isBusy}
          onPress={() => void change.submit()}
        />
      </PanelStep>
    </>
  );
}
