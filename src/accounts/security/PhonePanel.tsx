import Mail from 'lucide-react-native/icons/mail';
import { useRef } from 'react';
import type { TextInput as PlatformTextInput } from 'react-native';
import { CodeField } from '../../forms/CodeField';
import { CODE_LENGTH } from '../../forms/codeLength';
import { PhoneField } from '../../forms/PhoneField';
import { PinField } from '../../forms/PinField';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { formatMaskedPhone } from './accountSecurity';
import { PanelButton, PanelStep, PanelText } from './PanelControls';
import { requestCurrentPhoneOtp, type AccountSecurity } from './useAccountSecurity';
import type { usePhoneChange } from './usePhoneChange';

interface PhonePanelProps {
  security: AccountSecurity;
  phone: ReturnType<typeof usePhoneChange>;
}

interface EmailCodeButtonProps {
  variant: 'primary' | 'quiet';
  /** Device time in ms. */
  availableAt: number;
  isSending: boolean;
  onPress: () => void;
}

/** Apart from the panel, for it is drawn anew with every second of the wait. */
function EmailCodeButton({ variant, availableAt, isSending, onPress }: EmailCodeButtonProps) {
  const secondsLeft = useSecondsUntil(availableAt);
  return (
    <PanelButton
      title={secondsLeft > 0 ? `Aguarde ${secondsLeft}s para reenviar` : 'Enviar código ao e-mail'}
      variant={variant}
      loading={isSending}
      disabled={secondsLeft > 0}
      onPress={onPress}
    />
  );
}

export function PhonePanel({ security, phone }: PhonePanelProps) {
  const newPhoneField = useRef<PlatformTextInput>(null);
  const { user, hasPin, isRegisteringPhone, isEmailVerified, isBusy } = security;
  const { typed, type, awaitsNewPhoneCode } = phone;
  if (isRegisteringPhone && !isEmailVerified)
    return <PanelText>Para cadastrar um telefone, entre em contato com o suporte.</PanelText>;

  const proof = isRegisteringPhone ? typed.emailCode : typed.currentPhoneCode;
  const needsProof = !hasPin && !awaitsNewPhoneCode && proof.length < CODE_LENGTH;

  return (
    <>
      <PanelText>
        {isRegisteringPhone
          ? 'Por segurança, enviaremos um código ao e-mail da sua conta antes de confirmar o novo número por SMS. Para sacar via Pix, conclua a verificação de identidade (KYC) e crie o PIN de saque.'
          : `Enviaremos códigos SMS para confirmar a alteração. O número atual: ${formatMaskedPhone(user?.phone)}.`}
      </PanelText>
      {!hasPin && (
        <PanelStep>
          {isRegisteringPhone ? (
            <EmailCodeButton
              variant={needsProof ? 'primary' : 'quiet'}
              availableAt={phone.nextEmailCodeAt}
              isSending={phone.isSendingEmailCode}
              onPress={() => void phone.requestPhoneEmailOtp()}
            />
          ) : (
            <PanelButton
              title="Enviar código ao telefone atual"
              variant={needsProof ? 'primary' : 'quiet'}
              onPress={() => void requestCurrentPhoneOtp()}
            />
          )}
          {isRegisteringPhone ? (
            <CodeField
              icon={Mail}
              autoComplete="off"
              label="Código do e-mail"
              value={typed.emailCode}
              onChangeText={type('emailCode')}
              next={newPhoneField}
            />
          ) : (
            <CodeField
              label="Código telefone atual"
              value={typed.currentPhoneCode}
              onChangeText={type('currentPhoneCode')}
              next={newPhoneField}
            />
          )}
        </PanelStep>
      )}
      <PanelStep>
        {hasPin && (
          <PinField label="PIN de saque" value={typed.pin} onChangeText={type('pin')} next={newPhoneField} />
        )}
        <PhoneField
          ref={newPhoneField}
          label="Novo telefone (DDD + número)"
          value={typed.newPhone}
          onChangeText={type('newPhone')}
          returnKeyType="send"
          onSubmitEditing={() => void phone.startPhoneChange()}
        />
        <PanelButton
          title="Enviar código ao novo telefone"
          variant={needsProof || awaitsNewPhoneCode ? 'quiet' : 'primary'}
          disabled={isBusy}
          onPress={() => void phone.startPhoneChange()}
        />
      </PanelStep>
      {awaitsNewPhoneCode && (
        <PanelStep>
          <CodeField
            label="Código do novo telefone"
            value={typed.newPhoneCode}
            onChangeText={type('newPhoneCode')}
            returnKeyType="send"
            onSubmitEditing={() => void phone.confirmPhone()}
          />
          <PanelButton
            title="Confirmar novo telefone"
            variant="primary"
            disabled={isBusy}
            onPress={() => void phone.confirmPhone()}
          />
        </PanelStep>
      )}
    </>
  );
}
