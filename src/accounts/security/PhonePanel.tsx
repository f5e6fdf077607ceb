import Mail from 'lucide-react-native/icons/mail';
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
  const { user, hasPin, isRegisteringPhone, isEmailVerified, requests } = security;
  const { change, confirmation, awaitsNewPhoneCode } = phone;
  if (isRegisteringPhone && !isEmailVerified)
    return <PanelText>Para cadastrar um telefone, entre em contato com o suporte.</PanelText>;

  const proof = change.values[isRegisteringPhone ? 'emailCode' : 'currentPhoneCode'];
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
              {...change.field('emailCode')}
            />
          ) : (
            <CodeField label="Código telefone atual" {...change.field('currentPhoneCode')} />
          )}
        </PanelStep>
      )}
      <PanelStep>
        {hasPin && <PinField label="PIN de saque" {...change.field('pin')} />}
        <PhoneField label="Novo telefone (DDD + número)" {...change.field('newPhone')} returnKeyType="send" />
        <PanelButton
          title="Enviar código ao novo telefone"
          variant={needsProof || awaitsNewPhoneCode ? 'quiet' : 'primary'}
          disabled={requests.isBusy}
          onPress={() => void change.submit()}
        />
      </PanelStep>
      {awaitsNewPhoneCode && (
        <PanelStep>
          <CodeField
            label="Código do novo telefone"
            {...confirmation.field('newPhoneCode')}
            returnKeyType="send"
          />
          <PanelButton
            title="Confirmar novo telefone"
            variant="primary"
            disabled={requests.isBusy}
            onPress={() => void confirmation.submit()}
          />
        </PanelStep>
      )}
    </>
  );
}
