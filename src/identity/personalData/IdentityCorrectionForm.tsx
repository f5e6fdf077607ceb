import Pencil from 'lucide-react-native/icons/pencil';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useForm } from '../../forms/useForm';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { Button } from '../../theme/Button';
import { FieldError } from '../../theme/fields/FieldError';
import { FIELD_ICON_COLOR } from '../../theme/fields/fieldLook';
import { FormField } from '../../theme/fields/FormField';
import { Icon, IconUser } from '../../theme/icons';
import { dark } from '../../theme/tokens';
import { formatCpfMask, isValidCpf } from '../../utils/cpf';
import { digitsOf } from '../../utils/digitsOf';
import { shouldOfferIdentityCorrection } from '../kycRules';
import type { KycStatus } from '../kycStatus';
import { cardStyles } from '../parts/cardStyles';
import { CpfField } from './CpfField';
import { replyText } from './replyText';

const SHORTEST_NAME = 3;
const LONGEST_NAME = 100;

const tidy = (name: string) => name.trim().replace(/\s+/g, ' ');

interface IdentityCorrectionFormProps {
  status: KycStatus | null;
  /** Reads the status and the player's record anew. */
  onSaved: () => Promise<void>;
}

/** For documents that were refused because the account says something else. */
export function IdentityCorrectionForm({ status, onSaved }: IdentityCorrectionFormProps) {
  const initialName = useAuthStore(({ user }) => user?.name ?? '');
  const initialCpf = useAuthStore(({ user }) => user?.cpf ?? '');
  const [isOpen, setIsOpen] = useState(false);
  const form = useForm({
    start: { name: initialName, cpf: formatCpfMask(initialCpf) },
    masks: { cpf: formatCpfMask },
    check: ({ name, cpf }) => {
      if (tidy(name).length < SHORTEST_NAME) return { name: 'Informe o nome completo' };
      return { cpf: isValidCpf(digitsOf(cpf)) ? '' : 'CPF inválido' };
    },
    send: async (values) => {
      const name = tidy(values.name);
      await api.put('/auth/profile', { name, cpf: digitsOf(values.cpf) });
      const { user, setUser } = useAuthStore.getState();
      if (user) setUser({ ...user, name });
      toast.success('Nome e CPF atualizados');
      setIsOpen(false);
      await onSaved();
    },
    explain: (failure) => replyText(failure) || 'Não foi possível atualizar',
  });
  const { fill, showErrors } = form;
  useEffect(
    () => fill(() => ({ name: initialName, cpf: formatCpfMask(initialCpf) })),
    [fill, initialName, initialCpf],
  );

  const open = (next: boolean) => {
    setIsOpen(next);
    showErrors({});
  };

  if (!status || !shouldOfferIdentityCorrection(status.documents, status.isCpfVerified)) return null;
  if (!isOpen)
    return (
      <Button
        variant="quiet"
        title="Corrigir nome e CPF"
        before={<Icon icon={Pencil} size={17} color={FIELD_ICON_COLOR} />}
        style={cardStyles.second}
        onPress={() => open(true)}
      />
    );
  return (
    <View style={styles.form}>
      <FormField
        icon={IconUser}
        placeholder="Nome completo"
        autoComplete="name"
        maxLength={LONGEST_NAME}
        {...form.field('name')}
        autoCapitalize="words"
      />
      <CpfField {...form.field('cpf')} />
      <FieldError text={form.errors.general} />
      <Button
        variant="play"
        title="Salvar"
        loading={form.isBusy}
        style={styles.button}
        onPress={() => void form.submit()}
      />
      <Button variant="quiet" title="Cancelar" style={styles.button} onPress={() => open(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: {
    gap: 10,
    marginTop: 13,
    padding: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  button: { minHeight: 46, paddingVertical: 0 },
});
