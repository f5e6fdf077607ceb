import AtSign from 'lucide-react-native/icons/at-sign';
import Calendar from 'lucide-react-native/icons/calendar';
import Gift from 'lucide-react-native/icons/gift';
import IdCard from 'lucide-react-native/icons/id-card';
import Mail from 'lucide-react-native/icons/mail';
import MailCheck from 'lucide-react-native/icons/mail-check';
import type { ComponentProps } from 'react';
import type { FormField } from '../../theme/fields/FormField';
import { IconLock, IconSmartphone, IconUser } from '../../theme/icons';
import { TYPED_PHONE_MAX_LENGTH } from '../../utils/phone';
import type { RegisterField } from './registerForm';

export type RegisterInputProps = Partial<ComponentProps<typeof FormField>>;

/** How each field looks and which keyboard and autofill it asks for. */
export const REGISTER_INPUTS: Record<Exclude<RegisterField, 'state_uf'>, RegisterInputProps> = {
  name: { icon: IconUser, placeholder: 'Nome completo', autoCapitalize: 'words', autoComplete: 'name' },
  nickname: { icon: AtSign, placeholder: 'Apelido no jogo', autoComplete: 'off' },
  phone: {
    icon: IconSmartphone,
    placeholder: 'Número de telefone',
    inputMode: 'tel',
    autoComplete: 'tel',
    maxLength: TYPED_PHONE_MAX_LENGTH,
  },
  // Without a limit: the end of a long address would be cut off unseen.
  email: { icon: Mail, placeholder: 'E-mail', inputMode: 'email', autoComplete: 'email' },
  emailConfirm: {
    icon: MailCheck,
    placeholder: 'Confirme seu e-mail',
    inputMode: 'email',
    autoComplete: 'off',
    contextMenuHidden: true,
  },
  cpf: { icon: IdCard, placeholder: 'CPF', inputMode: 'numeric', autoComplete: 'off' },
  dob: {
    icon: Calendar,
    placeholder: 'Data de nascimento (DD/MM/AAAA)',
    inputMode: 'numeric',
    autoComplete: 'off',
  },
  referralCode: {
    icon: Gift,
    placeholder: 'Código de indicação (opcional)',
    autoCapitalize: 'characters',
    autoComplete: 'off',
  },
  password: {
    icon: IconLock,
    placeholder: 'Senha',
    secureTextEntry: true,
    autoComplete: 'new-password',
  },
  confirm: {
    icon: IconLock,
    placeholder: 'Confirme a senha',
    secureTextEntry: true,
    autoComplete: 'new-password',
  },
};
