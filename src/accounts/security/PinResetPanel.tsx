import { StyleSheet, View } from 'react-native';
import { CodeField } from '../../forms/CodeField';
import { PinField } from '../../forms/PinField';
import { FieldError } from '../../theme/fields/FieldError';
import { FormField } from '../../theme/fields/FormField';
import { IconLock } from '../../theme/icons';
import { PanelButton, PanelStep, PanelText } from './PanelControls';
import { requestCurrentPhoneOtp } from './useAccountSecurity';
import type { usePinReset } from './usePinReset';

interface PinResetPanelProps {
  isBusy: boolean;
  reset: ReturnType<typeof usePinReset>;
}

function ProofStep({ isBusy, reset }: PinResetPanelProps) {
  return (
    <>
      <PanelStep>
        <PanelButton title="Enviar código ao telefone atual" onPress={() => void requestCurrentPhoneOtp()} />
        <CodeField label="Código do telefone" {...reset.proof.field('phoneCode')} />
        <FormField
          icon={IconLock}
          label="Senha da conta (se tiver)"
          secureTextEntry
          autoComplete="current-password"
          {...reset.proof.field('password')}
          returnKeyType="send"
        />
      </PanelStep>
      <PanelStep>
        <PanelButton
          title="Enviar código por SMS"
          disabled={isBusy}
          onPress={() => void reset.requestPinResetCode('sms')}
        />
        <PanelButton
          title="Enviar código por e-mail"
          variant="primary"
          disabled={isBusy}
          onPress={() => void reset.requestPinResetCode('email')}
        />
      </PanelStep>
    </>
  );
}

function NewPinStep({ isBusy, reset }: PinResetPanelProps) {
  const { channel, isIdentityConfirmed, newPin } = reset;
  const destination = reset.destinationHint || (channel === 'sms' ? 'seu telefone' : 'seu e-mail');
  return (
    <PanelStep>
      {!isIdentityConfirmed && (
        <>
          <PanelText>Código enviado para {destination}.</PanelText>
          <CodeField label="Código de verificação" {...newPin.field('resetCode')} />
        </>
      )}
      <PinField label="Novo PIN (6 dígitos)" {...newPin.field('newPin')} />
      <PinField label="Confirmar novo PIN" {...newPin.field('confirmation')} returnKeyType="send" />
      <PanelButton
        title="Salvar novo PIN"
        variant="primary"
        loading={isBusy}
        onPress={() => void newPin.submit()}
      />
      {!isIdentityConfirmed && channel && (
        <PanelButton
          title="Reenviar código"
          disabled={isBusy}
          onPress={() => void reset.requestPinResetCode(channel)}
        />
      )}
    </PanelStep>
  );
}

export function PinResetPanel(props: PinResetPanelProps) {
  const { isIdentityConfirmed, channel, proof, newPin } = props.reset;
  const error = (channel ? newPin : proof).errors.general;
  const Step = channel ? NewPinStep : ProofStep;
  return (
    <>
      <View>
        <PanelText>
          {isIdentityConfirmed
            ? 'Identidade confirmada neste celular. Crie o novo PIN. Saques ficam bloqueados por 24 horas.'
            : 'Confirme com o código do telefone ou a senha da conta (não use o PIN de saque — você vai criar um novo). Depois enviaremos um código por SMS ou e-mail. Saques ficam bloqueados por 24 horas após redefinir.'}
        </PanelText>
        <FieldError text={error} style={styles.error} />
      </View>
      <Step {...props} />
    </>
  );
}

const styles = StyleSheet.create({
  error: { marginTop: 8 },
});
