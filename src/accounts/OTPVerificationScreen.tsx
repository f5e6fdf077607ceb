import { useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openRoute, replaceByRoute } from '../navigation/navigationRef';
import type { OtpVerificationParams, RouteParams } from '../navigation/routes';
import { recallInPage, rememberInPage } from '../platform/pageMemory';
import { IconSmartphone } from '../theme/icons';
import { joinLastWords } from '../utils/joinLastWords';
import { TurnstileChallenge } from './TurnstileChallenge';
import { CodeCells } from './codes/CodeCells';
import { otpTexts } from './codes/otpFlows';
import { ResendLink } from './codes/ResendLink';
import { useOtpVerification } from './codes/useOtpVerification';
import { AuthLink } from './parts/AuthLink';
import { AuthPage, Strong } from './parts/AuthPage';
import { AuthSubmitButton } from './parts/AuthSubmitButton';

const SENT_CODE = 'sent-code';

export function OTPVerificationScreen() {
  const { params } = useRoute<RouteProp<Partial<RouteParams>, 'OTPVerification'>>();
  const [recalled] = useState(() => recallInPage(SENT_CODE) as OtpVerificationParams | null);
  const sent = params?.phone ? params : recalled;
  // An open screen can be led back to, for another code.
  return sent ? <CodeForm key={JSON.stringify(sent)} params={sent} /> : <LostCodePage />;
}

function CodeForm({ params }: { params: OtpVerificationParams }) {
  const form = useOtpVerification(params);
  const { title, subtitles } = otpTexts(params);
  useEffect(() => {
    rememberInPage(SENT_CODE, params);
    return () => rememberInPage(SENT_CODE, null);
  }, [params]);

  return (
    <AuthPage
      icon={IconSmartphone}
      title={title}
      subtitle={subtitles.map(({ text, phone, end }, index) => [
        index > 0 && '\n',
        text,
        phone && <Strong key={text}>{joinLastWords(phone)}</Strong>,
        end,
      ])}
    >
      <CodeCells {...form.cells} error={form.error} comesBySms onSubmit={() => void form.handleVerify()} />
      <TurnstileChallenge {...form.captcha} />
      <AuthSubmitButton
        title="Verificar"
        onPress={() => void form.handleVerify()}
        loading={form.isVerifying}
        disabled={!form.canVerify}
      />
      <View style={styles.links}>
        <AuthLink title="Criar uma conta" onPress={() => openRoute('Register')} />
        <ResendLink
          title="Reenviar código"
          waitingTitle={(seconds) => `Reenviar em ${seconds}s`}
          readyAt={form.resendReadyAt}
          onPress={() => void form.handleResend()}
        />
      </View>
    </AuthPage>
  );
}

/** Nobody knows where a code went: the address was typed, or the browser keeps nothing. */
function LostCodePage() {
  const navigation = useNavigation();
  const goTo = (route: 'Register' | 'Login') => navigation.dispatch(replaceByRoute(route));
  return (
    <AuthPage
      icon={IconSmartphone}
      title="Verificar SMS"
      subtitle="Esta página foi recarregada. Peça um novo código."
    >
      <AuthSubmitButton title="Criar conta" onPress={() => goTo('Register')} />
      <AuthLink lead="Já tem conta?" title="Entrar" onPress={() => goTo('Login')} />
    </AuthPage>
  );
}

const styles = StyleSheet.create({
  links: { flexDirection: 'row', justifyContent: 'space-between' },
});
