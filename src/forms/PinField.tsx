import type { ComponentPropsWithRef } from 'react';
import { FormField } from '../theme/fields/FormField';
import { IconLock } from '../theme/icons';
import { CODE_LENGTH } from './codeLength';

export const PinField = (field: ComponentPropsWithRef<typeof FormField>) => (
  <FormField
    icon={IconLock}
    secureTextEntry
    inputMode="numeric"
    autoComplete="off"
    maxLength={CODE_LENGTH}
    {...field}
  />
);
