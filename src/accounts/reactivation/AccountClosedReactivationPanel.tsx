import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { FieldError } from '../../theme/FieldError';
import { IconInfo } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { useSingleRequest } from '../useSingleRequest';
import { openAccountReactivationCodeScreen, requestAccountReactivationByEmail } from './accountReactivation';
import {
  accountClosedSupportMessage,
  hasNoReactivationMethod,
  shouldShowEmailReactivationButton,
  type AccountClosedPayload,
} from './closedAccount';

const SEND_FAILURE = 'Não foi possível enviar o código agora. Tente novamente em instantes.';

/** What a form shows when the account behind it is closed, with the way back by e-mail where there is one. */
export function AccountClosedReactivationPanel({ payload }: { payload: AccountClosedPayload }) {
  const navigation = useNavigation();
  const { isBusy, run } = useSingleRequest();
  const [error, setError] = useState('');

  const reactivate = async () => {
    if (!payload.reactivationRequestToken) return;
    setError('');
    await run(
      async () => {
        await requestAccountReactivationByEmail(payload.reactivationRequestToken);
        if (navigation.isFocused())
          openAccountReactivationCodeScreen(navigation, payload, { codeAlreadySent: true });
      },
      () => setError(SEND_FAILURE),
    );
  };

  return (
    <View style={styles.panel}>
      <View style={styles.notice}>
        <IconInfo size={20} color={colors.warning} />
        <View accessibilityRole="alert" style={styles.texts}>
          <Text style={styles.text}>{accountClosedSupportMessage(payload)}</Text>
          {payload.maskedEmail && !hasNoReactivationMethod(payload) ? (
            <Text style={styles.text}>E-mail: {payload.maskedEmail}</Text>
          ) : null}
        </View>
      </View>
      {shouldShowEmailReactivationButton(payload) && (
        <Button
          title="Reativar conta por e-mail"
          variant="quiet"
          onPress={() => void reactivate()}
          loading={isBusy}
          style={styles.button}
        />
      )}
      <FieldError text={error} style={styles.error} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(251,191,36,0.36)',
    backgroundColor: '#1D1A10',
  },
  notice: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, minWidth: 0 },
  text: { color: '#F3E9D0', fontSize: 14, lineHeight: 20 },
  button: { height: 46, paddingVertical: 0, marginTop: 12 },
  error: { color: colors.error, fontSize: 12, lineHeight: 15, fontWeight: '600', marginTop: 8 },
});
