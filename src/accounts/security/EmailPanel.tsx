import { useRef } from 'react';
import type { TextInput as PlatformTextInput } from 'react-native';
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
  const emailField = useRef<PlatformTextInput>(null);
  const needsProof = !hasPin && change.phoneCode.length < MIN_CODE_LENGTH;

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
          <CodeField
            label="Código telefone atual"
            value={change.phoneCode}
            onChangeText={change.typePhoneCode}
            next={emailField}
          />
        </PanelStep>
      )}
      <PanelStep>
        {hasPin && (
          <PinField label="PIN de saque" value={change.pin} onChangeText={change.typePin} next={emailField} />
        )}
        <EmailField
          ref={emailField}
          label="E-mail"
          placeholder="nome@exemplo.com"
          value={change.email}
          onChangeText={change.typeEmail}
          returnKeyType="send"
          onSubmitEditing={() => void change.saveEmail()}
        />
        <PanelButton
          title={change.isSaving ? 'Salvando…' : 'Salvar e-mail'}
          variant={needsProof ? 'quiet' : 'primary'}
          disabled={change.isSaving}
          onPress={() => void change.saveEmail()}
        />
      </PanelStep>
    </>
  );
}
