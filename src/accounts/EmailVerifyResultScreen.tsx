import { useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import Mail from 'lucide-react-native/icons/mail';
import MailCheck from 'lucide-react-native/icons/mail-check';
import MailX from 'lucide-react-native/icons/mail-x';
import { StyleSheet, View } from 'react-native';
import { replaceByRoute } from '../navigation/navigationRef';
import type { RouteParams } from '../navigation/routes';
import { useAuthStore } from '../store/auth.store';
import { Spinner } from '../theme/Spinner';
import { dark } from '../theme/tokens';
import { navigateAfterAuth } from './signIn/authSession';
import { emailVerifyTexts } from './emailConfirmation/emailVerifyResult';
import { useEmailVerification } from './emailConfirmation/useEmailVerification';
import { AuthPage } from './parts/AuthPage';
import { AuthSubmitButton } from './parts/AuthSubmitButton';

const ICONS = { loading: Mail, success: MailCheck, error: MailX, reloaded: Mail };

export function EmailVerifyResultScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<RouteProp<RouteParams, 'EmailVerifyResult'>>();
  const isChange = params?.flow === 'change';
  const { status, errorCode } = useEmailVerification(params?.token, isChange);
  const { title, line } = emailVerifyTexts(status, isChange, errorCode);

  const goOn = () => {
    if (useAuthStore.getState().user) void navigateAfterAuth(navigation);
    else navigation.dispatch(replaceByRoute('Login'));
  };

  return (
    <View accessibilityLiveRegion="polite" style={styles.region}>
      <AuthPage icon={ICONS[status]} title={title} subtitle={line}>
        {status === 'loading' ? (
          <Spinner isTold size={28} color={dark.greenBright} />
        ) : (
          <AuthSubmitButton title="Ir para o app" arrow onPress={goOn} />
        )}
      </AuthPage>
    </View>
  );
}

const styles = StyleSheet.create({ region: { flex: 1, minHeight: 0 } });
