import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { Button } from '../../theme/Button';
import { FieldError } from '../../theme/fields/FieldError';
import { IconInfo } from '../../theme/icons';
import { Notice, NoticeText } from '../../theme/Notice';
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
    <Notice icon={IconInfo}>
      <View accessibilityRole="alert">
        <NoticeText>{accountClosedSupportMessage(payload)}</NoticeText>
        {payload.maskedEmail && !hasNoReactivationMethod(payload) ? (
          <NoticeText>E-mail: {payload.maskedEmail}</NoticeText>
        ) : null}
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
    </Notice>
  );
}

const styles = StyleSheet.create({
  button: { height: 46, paddingVertical: 0, marginTop: 12 },
  error: { marginTop: 8 },
});
