import { Keyboard } from 'react-native';
import { createStore } from 'zustand/vanilla';
import { clampReferralCodeInput } from '../../referral/referralCode';
import { formatCpfMask, isValidCpf } from '../../utils/cpf';
import { digitsOf } from '../../utils/digitsOf';
import { formatPhone } from '../../utils/phone';
import { clampNicknameInput, NICKNAME_CHECKING, type NicknameCheck } from '../nickname/nickname';
import { formatBirthDateInput } from './birthDate';
import type { RegisterDraft } from './registerDraft';
import type { RegisterField, RegisterFieldErrors, RegisterFormValues } from './registerForm';

interface RegisterFormState {
  values: RegisterFormValues;
  errors: RegisterFieldErrors;
  /** The player has pressed "Verificar" on the CPF as it stands. */
  isCpfConfirmed: boolean;
  /** What the nickname's field last heard of it. */
  nicknameCheck: NicknameCheck;
}

interface Focusable {
  focus: () => void;
}

const EMPTY: RegisterFormValues = {
  name: '',
  nickname: '',
  phone: '',
  email: '',
  emailConfirm: '',
  cpf: '',
  dob: '',
  state_uf: '',
  referralCode: '',
  password: '',
  confirm: '',
};

const MASKS: { [Field in RegisterField]?: (text: string) => string } = {
  nickname: (text) => clampNicknameInput(text).value,
  phone: formatPhone,
  cpf: formatCpfMask,
  dob: formatBirthDateInput,
  referralCode: clampReferralCodeInput,
};

/**
 * What one sign-up screen holds. Each field listens to its own part, so that a typed letter draws one field anew and
 * not the whole form.
 */
export function createRegisterForm(phone: string) {
  const store = createStore<RegisterFormState>()(() => ({
    values: { ...EMPTY, phone: formatPhone(phone) },
    errors: {},
    isCpfConfirmed: false,
    nicknameCheck: { status: 'idle', blockedMessage: '' },
  }));
  const inputs = new Map<RegisterField, Focusable | null>();

  return {
    ...store,

    fill: (known: Partial<RegisterFormValues>) =>
      store.setState(({ values }) => ({ values: { ...values, ...known } })),

    /** All but what is secret. */
    draft(): RegisterDraft {
      const { values, isCpfConfirmed } = store.getState();
      const { password: _, confirm: __, ...typed } = values;
      return { values: typed, isCpfConfirmed };
    },

    /** Goes on where the draft ends; without one nothing is left of what was typed. */
    restore(draft: RegisterDraft | null): void {
      if (!draft) return store.setState(store.getInitialState());
      const { values, isCpfConfirmed } = draft;
      store.setState((state) => ({
        values: { ...state.values, ...values },
        // A browser's draft can be changed by hand.
        isCpfConfirmed: isCpfConfirmed && isValidCpf(digitsOf(values.cpf)),
      }));
    },

    type: (field: RegisterField, text: string) =>
      store.setState(({ values, errors, isCpfConfirmed }) => ({
        values: { ...values, [field]: MASKS[field]?.(text) ?? text },
        errors: {
          ...errors,
          [field]: field === 'nickname' ? clampNicknameInput(text).error : '',
          ...(field === 'email' && { emailConfirm: '' }),
        },
        isCpfConfirmed: isCpfConfirmed && field !== 'cpf',
      })),

    noteNicknameCheck: (nicknameCheck: NicknameCheck) =>
      store.setState(({ errors }) => ({
        nicknameCheck,
        errors: errors.nickname === NICKNAME_CHECKING ? { ...errors, nickname: '' } : errors,
      })),

    /** Whether the CPF is one; nobody is asked whose it is. */
    confirmCpf(): boolean {
      const { values, errors } = store.getState();
      const isCpfConfirmed = isValidCpf(digitsOf(values.cpf));
      store.setState({ isCpfConfirmed, errors: { ...errors, cpf: isCpfConfirmed ? '' : 'CPF inválido' } });
      return isCpfConfirmed;
    },

    /** Takes the place of all earlier errors and leads to the first field that has one. */
    showErrors(errors: RegisterFieldErrors): void {
      store.setState({ errors });
      const [first] = Object.keys(errors) as (keyof RegisterFieldErrors)[];
      if (!first || first === 'general') return;
      // A field that has the focus already would not come into view.
      Keyboard.dismiss();
      inputs.get(first)?.focus();
    },

    hold: (field: RegisterField, input: Focusable | null) => void inputs.set(field, input),
    focus: (field: RegisterField) => inputs.get(field)?.focus(),
  };
}

export type RegisterForm = ReturnType<typeof createRegisterForm>;
