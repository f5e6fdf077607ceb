import Mail from 'lucide-react-native/icons/mail';
import type { ComponentProps } from 'react';
import { FormField } from '../theme/fields/FormField';
import { EMAIL_MAX_LENGTH } from '../utils/emailRules';

export const EmailField = (field: ComponentProps<typeof FormField>) => (
  <FormField
    icon={Mail}
    placeholder="E-mail"
    inputMode="email"
    autoComplete="email"
    maxLength={EMAIL_MAX_LENGTH}
    {...field}
  />
);
