import { useRoute, type RouteProp } from '@react-navigation/native';
import Mail from 'lucide-react-native/icons/mail';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '../navigation/routes';
import { LiveText } from '../theme/LiveText';
import { dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { CodeCells } from './codes/CodeCells';
import { ResendLink } from './codes/ResendLink';
import { AuthLink } from './parts/AuthLink';
import { AuthPage, Strong } from './parts/AuthPage';
import { AuthSubmitButton } from './parts/AuthSubmitButton';
import { useAccountReactivationCode } from './reactivation/useAccountReactivationCode';

const minutesAndSeconds = (seconds: number) =>
  `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;

export function AccountReactivationCodeScreen() {
  const { params } = useRoute<RouteProp<RouteParams, 'AccountReactivationCode'>>();
  const form = useAccountReactivationCode(Boolean(params?.codeAlreadySent));

  return (
    <AuthPage
      icon={Mail}
      title="Reativar conta"
      subtitle={
        params?.maskedEmail ? (
          <>
            Enviamos um código para <Strong>{params.maskedEmail}</Strong>
          </>
        ) : (
          'Digite o código de 6 dígitos enviado ao seu e-mail'
        )
      }
    >
      <View style={styles.noticePlace}>
        <LiveText text={form.notice} style={styles.notice} />
      </View>
      <CodeCells {...form.cells} error={form.error} onSubmit={() => void form.confirm()} />
      <AuthSubmitButton
        title="Confirmar reativação"
        onPress={() => void form.confirm()}
        loading={form.isConfirming}
      />
      <View style={styles.links}>
        <AuthLink title="Voltar ao login" onPress={form.leave} />
        <ResendLink
          title="Reenviar código por e-mail"
          waitingTitle={(seconds) => `Reenviar código em ${minutesAndSeconds(seconds)}`}
          readyAt={form.resendReadyAt}
          disabled={!form.canResend}
          onPress={() => void form.resend()}
        />
      </View>
    </AuthPage>
  );
}

const styles = StyleSheet.create({
  // Takes back the gap after it: an empty one has no room of its own.
  noticePlace: { marginTop: -12 },
  notice: {
    color: dark.textSecond,
    ...typeset.note,
    textAlign: 'center',
    marginTop: -8,
    marginBottom: 8,
  },
  links: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 16 },
});
