import type { ComponentPropsWithRef } from 'react';
import { FormField } from '../theme/fields/FormField';
import { IconMessage } from '../theme/icons';
import { CODE_LENGTH } from './codeLength';

/** Takes the code that a text message brings. */
export const CodeField = (field: ComponentPropsWithRef<typeof FormField>) => (
  <FormField
    icon={IconMessage}
    inputMode="numeric"
    autoComplete="one-time-code"
    maxLength={CODE_LENGTH}
    {...field}
  />
);
