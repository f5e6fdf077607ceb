import { useEffect } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import { toast } from '../../store/toast.store';
import { EdgePressable } from '../../theme/EdgePressable';
import { FormField } from '../../theme/fields/FormField';
import { IconCheck } from '../../theme/icons';
import { sfx } from '../../theme/sound/sfx';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { isValidCpf } from '../../utils/cpf';
import { digitsOf } from '../../utils/digitsOf';
import { nicknameCheckText } from '../nickname/nickname';
import { NicknameMark } from '../nickname/NicknameMark';
import { useNicknameCheck } from '../nickname/useNicknameCheck';
import { BrazilUfSelect } from './BrazilUfSelect';
import type { RegisterField } from './registerForm';
import type { RegisterForm } from './registerFormStore';
import { REGISTER_INPUTS, type RegisterInputProps } from './registerInputs';

interface EntryProps {
  form: RegisterForm;
  /** The field below; none sends the form. */
  next?: RegisterField;
  onSubmit: () => void;
}

/** Browsers offer pasting in more places than the menu of the text. */
function refusePaste(input: unknown): void {
  if (Platform.OS === 'web' && input) (input as HTMLInputElement).onpaste = () => false;
}

function TextEntry({
  form,
  field,
  next,
  onSubmit,
  error,
  end,
}: EntryProps & { field: keyof typeof REGISTER_INPUTS } & Pick<RegisterInputProps, 'error' | 'end'>) {
  const value = useStore(form, ({ values }) => values[field]);
  const ownError = useStore(form, ({ errors }) => errors[field]);
  return (
    <FormField
      {...REGISTER_INPUTS[field]}
      ref={(input) => {
        form.hold(field, input);
        if (field === 'emailConfirm') refusePaste(input);
      }}
      value={value}
      error={ownError || error}
      end={end}
      onChangeText={(text) => form.type(field, text)}
      returnKeyType={next ? 'next' : 'go'}
      // The list of states needs no keyboard.
      submitBehavior={next && next !== 'state_uf' ? 'submit' : 'blurAndSubmit'}
      onSubmitEditing={() => (next ? form.focus(next) : onSubmit())}
    />
  );
}

function NicknameEntry({ ownNickname, ...entry }: EntryProps & { ownNickname?: string }) {
  const { form } = entry;
  const nickname = useStore(form, ({ values }) => values.nickname);
  const own = ownNickname ? ({ nickname: ownNickname, status: 'ok' } as const) : undefined;
  const { status, blockedMessage } = useNicknameCheck(nickname, own);
  useEffect(() => form.noteNicknameCheck({ status, blockedMessage }), [form, status, blockedMessage]);
  return (
    <TextEntry
      {...entry}
      field="nickname"
      error={nicknameCheckText(
        { status, blockedMessage },
        nickname,
        'Não foi possível verificar agora — você pode continuar',
      )}
      end={<NicknameMark status={status} />}
    />
  );
}

const CPF_LENGTH = '000.000.000-00'.length;

function CpfEntry(entry: EntryProps) {
  const { form } = entry;
  const isValid = useStore(form, ({ values }) => isValidCpf(digitsOf(values.cpf)));
  // Only a valid one can be checked, and is sent: nothing else would tell of a mistyped digit.
  const isMistyped = useStore(form, ({ values }) => values.cpf.length === CPF_LENGTH) && !isValid;
  const isConfirmed = useStore(form, (state) => state.isCpfConfirmed);
  const confirm = () => {
    sfx.buttonClick();
    if (form.confirmCpf()) toast.success('CPF válido — será vinculado ao criar a conta');
  };
  return (
    <TextEntry
      {...entry}
      field="cpf"
      error={isMistyped ? 'CPF inválido' : ''}
      end={
        <>
          {isConfirmed && (
            <IconCheck
              size={20}
              color={dark.greenBright}
              strokeWidth={2.2}
              accessibilityLabel="CPF verificado"
            />
          )}
          {isValid && !isConfirmed && (
            <EdgePressable hitSlop={8} style={styles.chip} onPress={confirm}>
              <Text style={styles.chipLabel}>Verificar</Text>
            </EdgePressable>
          )}
        </>
      }
    />
  );
}

function StateEntry({ form }: EntryProps) {
  const value = useStore(form, ({ values }) => values.state_uf);
  const error = useStore(form, ({ errors }) => errors.state_uf);
  return (
    <BrazilUfSelect
      ref={(trigger) => form.hold('state_uf', trigger)}
      value={value}
      onChange={(uf) => form.type('state_uf', uf)}
      error={error}
    />
  );
}

interface RegisterFieldsProps {
  form: RegisterForm;
  shown: readonly RegisterField[];
  /** The player's present one needs no check. */
  ownNickname?: string;
  onSubmit: () => void;
}

export const RegisterFields = ({ form, shown, ownNickname, onSubmit }: RegisterFieldsProps) =>
  shown.map((field, index) => {
    const entry = { form, next: shown[index + 1], onSubmit };
    if (field === 'nickname') return <NicknameEntry key={field} {...entry} ownNickname={ownNickname} />;
    if (field === 'cpf') return <CpfEntry key={field} {...entry} />;
    if (field === 'state_uf') return <StateEntry key={field} {...entry} />;
    return <TextEntry key={field} {...entry} field={field} />;
  });

const styles = StyleSheet.create({
  chip: {
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: 12,
    marginRight: -5,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: dark.greenBright,
  },
  chipLabel: { color: '#D9F7E3', ...typeset.small, fontWeight: '600' },
});
