import IdCard from 'lucide-react-native/icons/id-card';
import type { ComponentProps } from 'react';
import { FormField } from '../../theme/fields/FormField';

const MASKED_LENGTH = 14;

export const CpfField = (field: ComponentProps<typeof FormField>) => (
  <FormField
    icon={IdCard}
    placeholder="000.000.000-00"
    accessibilityLabel="CPF"
    inputMode="numeric"
    autoComplete="off"
    maxLength={MASKED_LENGTH}
    {...field}
  />
);
