import { StyleSheet, View } from 'react-native';
import { TurnstileChallenge } from '../../accounts/TurnstileChallenge';
import { CodeWells } from '../../forms/CodeWells';
import { PhoneField } from '../../forms/PhoneField';
import { Button } from '../../theme/Button';
import { FieldError } from '../../theme/fields/FieldError';
import { FIELD_ICON_COLOR } from '../../theme/fields/fieldLook';
import { IconLock } from '../../theme/icons';
import { StepTitle } from '../../theme/StepTitle';
import { sfx } from '../../theme/sound/sfx';
import { Text } from '../../theme/Text';
import { TextLink } from '../../theme/TextLink';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { usePhoneVerification } from './usePhoneVerification';
import { cardStyles } from '../parts/cardStyles';

/** The last step: the documents are approved, and money moves only for a player who can be reached. */
export function KycPhoneStep({ onVerified }: { onVerified: () => Promise<void> }) {
  const { form, captcha, isCodeSent, startAgain } = usePhoneVerification(onVerified);
  return (
    <>
      <StepTitle style={cardStyles.title}>Verifique seu celular</StepTitle>
      <Text style={cardStyles.text}>Documentos aprovados! Falta só confirmar seu celular pra depositar</Text>
      <View style={styles.fields}>
        <PhoneField
          placeholder="(11) 99999-9999"
          accessibilityLabel="Celular"
          {...form.field('phone')}
          returnKeyType="send"
          onSubmitEditing={() => void form.submit()}
          editable={!isCodeSent}
          end={isCodeSent && <IconLock size={18} color={FIELD_ICON_COLOR} />}
          style={isCodeSent && styles.locked}
        />
        {isCodeSent ? (
          <CodeWells autoFocus label="Código SMS (6 dígitos)" {...form.field('code')} />
        ) : (
          <TurnstileChallenge {...captcha.challenge} />
        )}
      </View>
      <FieldError text={form.errors.general} style={form.errors.general ? styles.error : null} />
      <Button
        title={isCodeSent ? 'Confirmar código' : 'Enviar código SMS'}
        loading={form.isBusy}
        disabled={!isCodeSent && captcha.isMissing}
        style={cardStyles.main}
        onPress={() => void form.submit()}
      />
      {isCodeSent && (
        <TextLink
          style={styles.again}
          onPress={() => {
            sfx.buttonClick();
            startAgain();
          }}
        >
          Trocar número ou pedir outro código
        </TextLink>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 12, marginTop: 16 },
  error: { marginTop: 12 },
  // The number has to be read while its code is on the way.
  locked: { opacity: 1 },
  again: {
    alignSelf: 'center',
    marginTop: 4,
    paddingTop: 12,
    paddingHorizontal: 12,
    color: ivory.link,
    ...typeset.note,
    fontWeight: '600',
  },
});
