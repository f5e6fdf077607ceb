import { StyleSheet, View } from 'react-native';
import { useForm } from '../../forms/useForm';
import { api } from '../../services/api';
import { toast } from '../../store/toast.store';
import { Button } from '../../theme/Button';
import { FormField } from '../../theme/fields/FormField';
import { IconAlert, IconUser } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { serverErrorText } from '../../utils/serverErrorText';
import type { KycStatus } from '../kycStatus';

interface DocumentNameFollowUpProps {
  status: KycStatus;
  onSent: () => Promise<void>;
}

/** What the partner could not settle, at the head of its card. */
export function DocumentNameFollowUp({ status, onSent }: DocumentNameFollowUpProps) {
  const form = useForm({
    start: { fullName: '' },
    send: async ({ fullName }) => {
      await api.post('/kyc/didit/declared-name', { fullName }, { tellsOwnErrors: true });
      toast.success('Nome enviado para análise.');
      await onSent();
    },
    explain: (failure) => ({ fullName: serverErrorText(failure, 'Não foi possível enviar o nome.') }),
  });
  return (
    <View style={styles.head}>
      {status.documentNameNotice ? (
        <View style={styles.notice}>
          <IconAlert size={18} strokeWidth={2.2} color={colors.warning} />
          <Text style={styles.noticeText}>{status.documentNameNotice}</Text>
        </View>
      ) : null}
      {status.needsDocumentName && (
        <>
          <Text style={styles.text}>
            A Didit não conseguiu ler o nome. Digite o nome completo igual ao documento. A equipe confere com
            a foto.
          </Text>
          <FormField
            icon={IconUser}
            placeholder="Nome completo"
            autoComplete="name"
            {...form.field('fullName')}
            autoCapitalize="words"
          />
          <Button
            variant="play"
            title="Enviar para análise"
            busy={form.isBusy}
            style={styles.button}
            onPress={() => void form.submit()}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // To the sides of its card.
  head: {
    gap: 10,
    marginTop: -16,
    marginHorizontal: -16,
    marginBottom: 16,
    paddingTop: 14,
    paddingBottom: 16,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: 'rgba(251,191,36,0.3)',
    backgroundColor: '#1D1A10',
  },
  notice: { flexDirection: 'row', gap: 10 },
  noticeText: { flex: 1, color: colors.textPrimary, ...typeset.note, fontWeight: '600' },
  text: { color: '#F3E9D0', ...typeset.note },
  button: { minHeight: 46, paddingVertical: 0 },
});
