import type { ComponentProps } from 'react';
import { FormField } from '../theme/fields/FormField';
import { IconSmartphone } from '../theme/icons';
import { TYPED_PHONE_MAX_LENGTH } from '../utils/phone';

export const PhoneField = (field: ComponentProps<typeof FormField>) => (
  <FormField
    icon={IconSmartphone}
    inputMode="tel"
    autoComplete="tel"
    maxLength={TYPED_PHONE_MAX_LENGTH}
    {...field}
  />
);
