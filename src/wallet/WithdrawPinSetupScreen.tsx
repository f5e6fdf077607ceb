import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { CODE_LENGTH } from '../forms/codeLength';
import { CodeWells } from '../forms/CodeWells';
import { useForm } from '../forms/useForm';
import { LobbyPage } from '../frame/LobbyPage';
import { replaceByRoute } from '../navigation/navigationRef';
import { api } from '../services/api';
import { tryRefreshUser } from '../store/auth.store';
import { toast } from '../store/toast.store';
import { Button } from '../theme/Button';
import { FieldError } from '../theme/fields/FieldError';
import { Text } from '../theme/Text';
import { colors, dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { digitsOf } from '../utils/digitsOf';
import { getApiErrorMessage } from '../utils/getApiErrorMessage';

const pinDigits = (text: string) => digitsOf(text).slice(0, CODE_LENGTH);

/** The first PIN for withdrawals. A forgotten one is replaced under "Conta e segurança". */
export function WithdrawPinSetupScreen() {
  const navigation = useNavigation();

  const form = useForm({
    start: { pin: '', confirmPin: '' },
    masks: { pin: pinDigits, confirmPin: pinDigits },
    check: ({ pin, confirmPin }) => {
      if (pin.length !== CODE_LENGTH) return { pin: 'PIN deve ter 6 dígitos' };
      return pin === confirmPin ? {} : { confirmPin: 'Os PINs não coincidem' };
    },
    send: async (pins) => {
      await api.post('/wallet/pin/set', pins, { tellsOwnErrors: true });
      await tryRefreshUser();
      toast.success('PIN de saque criado!');
      // Whoever has left meanwhile keeps the screen that is open by now.
      if (navigation.isFocused()) navigation.dispatch(replaceByRoute('Wallet'));
    },
    explain: (failure) => getApiErrorMessage(failure, 'Erro ao criar PIN'),
  });

  return (
    <LobbyPage back="Wallet" style={styles.column}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          PIN de saque
        </Text>
        <Text style={styles.text}>
          Crie um PIN de 6 dígitos para autorizar saques. Você precisará dele a cada retirada.
        </Text>
      </View>
      <CodeWells secret onPage label="PIN" {...form.field('pin')} />
      <CodeWells secret onPage label="Confirmar PIN" {...form.field('confirmPin')} />
      <View>
        <FieldError text={form.errors.general} style={styles.error} />
        <Button
          title="Salvar PIN"
          loading={form.isBusy}
          style={styles.save}
          onPress={() => void form.submit()}
        />
      </View>
    </LobbyPage>
  );
}

const styles = StyleSheet.create({
  column: { maxWidth: 420, gap: 24, padding: 24 },
  head: { gap: 6 },
  title: { color: colors.textPrimary, ...typeset.page },
  text: { color: dark.textSecond, ...typeset.text },
  error: { marginTop: -12, marginBottom: 12 },
  save: { minHeight: 54, marginTop: 8 },
});
