import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { Pressable, StyleSheet, View } from 'react-native';
import { PhoneField } from '../forms/PhoneField';
import { useGoBack } from '../navigation/useGoBack';
import { Icon, IconSmartphone, type IconProps } from '../theme/icons';
import { sfx } from '../theme/sound/sfx';
import { Text } from '../theme/Text';
import { ivory } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { AuthPage } from './parts/AuthPage';
import { AuthSubmitButton } from './parts/AuthSubmitButton';
import { TopShade } from './parts/TopShade';
import { usePhoneSignIn } from './signIn/usePhoneSignIn';

const BrazilianPhone = (icon: IconProps) => (
  <View style={styles.prefix}>
    <IconSmartphone {...icon} />
    <Text style={styles.countryCode}>+55</Text>
  </View>
);

function BackLink() {
  const goBack = useGoBack('Login');
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel="Voltar ao login"
      style={({ pressed }) => [styles.back, pressed && styles.pressed]}
      onPress={() => {
        sfx.buttonClick();
        goBack();
      }}
    >
      <Icon icon={ArrowLeft} size={20} color={ivory.link} />
      <Text style={styles.backText}>Voltar</Text>
    </Pressable>
  );
}

export function LegacyPhoneLoginScreen() {
  const form = usePhoneSignIn();
  return (
    <AuthPage
      icon={IconSmartphone}
      title="Entrar com o celular"
      subtitle="Se a conta foi criada só com o número, você recebe um código por SMS."
      top={
        <>
          <TopShade />
          <BackLink />
        </>
      }
    >
      <PhoneField
        icon={BrazilianPhone}
        accessibilityLabel="Celular com DDD"
        placeholder="(11) 99999-9999"
        {...form.field('phone')}
        returnKeyType="send"
      />
      <AuthSubmitButton
        title="Receber código"
        arrow
        onPress={() => void form.submit()}
        loading={form.isBusy}
      />
    </AuthPage>
  );
}

const styles = StyleSheet.create({
  prefix: { flexDirection: 'row', alignItems: 'center', gap: 12, marginRight: -4 },
  countryCode: { color: '#E5FFE5', ...typeset.label },
  back: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    height: 44,
    marginTop: 8,
  },
  backText: { color: ivory.link, ...typeset.note, fontWeight: '600' },
  pressed: { opacity: 0.8 },
});
