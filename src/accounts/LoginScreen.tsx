import ArrowRight from 'lucide-react-native/icons/arrow-right';
import Mail from 'lucide-react-native/icons/mail';
import { useRef } from 'react';
import {
  Image,
  KeyboardAvoidingView,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  type TextInput as PlatformTextInput,
} from 'react-native';
import { Button } from '../theme/Button';
import { FieldError } from '../theme/FieldError';
import { FormField } from '../theme/FormField';
import { IconLock } from '../theme/icons';
import { colors } from '../theme/tokens';
import { AuthBackground } from './parts/AuthBackground';
import { useEmailSignIn } from './useEmailSignIn';

const SMALL_LOGO_BELOW = 720;

export function LoginScreen() {
  const { height } = useWindowDimensions();
  const passwordField = useRef<PlatformTextInput>(null);
  const { email, setEmail, password, setPassword, error, isSubmitting, signIn } = useEmailSignIn();

  return (
    <AuthBackground>
      <KeyboardAvoidingView style={styles.fill} behavior="padding">
        <ScrollView
          style={styles.fill}
          contentContainerStyle={styles.column}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
        >
          <Image
            source={require('../../assets/images/logo-stacked.png')}
            style={height < SMALL_LOGO_BELOW ? styles.smallLogo : styles.logo}
            accessibilityRole="image"
            accessibilityLabel="Pedravox"
          />
          <FormField
            icon={Mail}
            placeholder="E-mail"
            value={email}
            onChangeText={setEmail}
            keyboardType="email-address"
            autoComplete="email"
            inputMode="email"
            maxLength={64}
            returnKeyType="next"
            submitBehavior="submit"
            onSubmitEditing={() => passwordField.current?.focus()}
          />
          <FormField
            ref={passwordField}
            icon={IconLock}
            placeholder="Senha"
            value={password}
            onChangeText={setPassword}
            secureTextEntry
            autoComplete="current-password"
            returnKeyType="go"
            onSubmitEditing={() => void signIn()}
          />
          <FieldError text={error} style={styles.error} />
          <Button
            title="Entrar"
            onPress={() => void signIn()}
            loading={isSubmitting}
            after={<ArrowRight size={20} color={colors.textOnPrimary} strokeWidth={2.4} />}
            style={styles.button}
            textStyle={styles.buttonLabel}
          />
        </ScrollView>
      </KeyboardAvoidingView>
    </AuthBackground>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 0 },
  column: {
    flexGrow: 1,
    width: '100%',
    maxWidth: 440,
    alignSelf: 'center',
    gap: 12,
    paddingHorizontal: 24,
    paddingTop: 52,
    paddingBottom: 22,
  },
  logo: { alignSelf: 'center', width: 176, height: 150, marginBottom: 20 },
  smallLogo: { alignSelf: 'center', width: 132, height: 112, marginBottom: 16 },
  error: { color: colors.error, fontSize: 13, lineHeight: 18, fontWeight: '600' },
  button: { height: 54, paddingVertical: 0, marginTop: 8 },
  buttonLabel: { fontSize: 17, lineHeight: 21 },
});
