import { useRef } from 'react';
import { StyleSheet, View, type TextInput as PlatformTextInput } from 'react-native';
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
  const passwordField = useRef<PlatformTextInput>(null);
  return (
    <>
      <PanelStep>
        <PanelButton title="Enviar código ao telefone atual" onPress={() => void requestCurrentPhoneOtp()} />
        <CodeField
          label="Código do telefone"
          value={reset.phoneCode}
          onChangeText={reset.type('phoneCode')}
          next={passwordField}
        />
        <FormField
          ref={passwordField}
          icon={IconLock}
          label="Senha da conta (se tiver)"
          value={reset.password}
          onChangeText={reset.type('password')}
          secureTextEntry
          autoComplete="current-password"
          returnKeyType="send"
          onSubmitEditing={() => void reset.requestPinResetCode('email')}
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
  const newPinField = useRef<PlatformTextInput>(null);
  const confirmationField = useRef<PlatformTextInput>(null);
  const { channel, isIdentityConfirmed } = reset;
  const destination = reset.destinationHint || (channel === 'sms' ? 'seu telefone' : 'seu e-mail');
  return (
    <PanelStep>
      {!isIdentityConfirmed && (
        <>
          <PanelText>Código enviado para {destination}.</PanelText>
          <CodeField
            label="Código de verificação"
            value={reset.resetCode}
            onChangeText={reset.type('resetCode')}
            next={newPinField}
          />
        </>
      )}
      <PinField
        ref={newPinField}
        label="Novo PIN (6 dígitos)"
        value={reset.newPin}
        onChangeText={reset.typePin('newPin')}
        next={confirmationField}
      />
      <PinField
        ref={confirmationField}
        label="Confirmar novo PIN"
        value={reset.confirmation}
        onChangeText={reset.typePin('confirmation')}
        returnKeyType="send"
        onSubmitEditing={() => void reset.confirmPinReset()}
      />
      <PanelButton
        title="Salvar novo PIN"
        variant="primary"
        loading={isBusy}
        onPress={() => void reset.confirmPinReset()}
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
  const { isIdentityConfirmed, error, channel } = props.reset;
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
