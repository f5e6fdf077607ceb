import { useRoute, type RouteProp } from '@react-navigation/native';
import AtSign from 'lucide-react-native/icons/at-sign';
import Gift from 'lucide-react-native/icons/gift';
import { PhoneField } from '../forms/PhoneField';
import type { GoogleLinkPhoneParams, RouteParams } from '../navigation/routes';
import { FieldError } from '../theme/fields/FieldError';
import { FormField } from '../theme/fields/FormField';
import { IconSmartphone } from '../theme/icons';
import { TurnstileChallenge } from './TurnstileChallenge';
import { NicknameMark } from './nickname/NicknameMark';
import { AuthPage } from './parts/AuthPage';
import { AuthSubmitButton } from './parts/AuthSubmitButton';
import { StateChips } from './parts/StateChips';
import { useGoogleLinkPhone } from './signIn/useGoogleLinkPhone';

function greeting(name: unknown): string {
  const [firstName] = typeof name === 'string' ? name.trim().split(/\s+/) : [];
  return firstName ? `Olá, ${firstName}!` : 'Quase lá!';
}

export function GoogleLinkPhoneScreen() {
  const route = useRoute<RouteProp<Partial<RouteParams>, 'GoogleLinkPhone'>>();
  const params: Partial<GoogleLinkPhoneParams> = route.params ?? {};
  const { profile, provider, skipPhone } = params;
  const form = useGoogleLinkPhone(params);
  const asked = skipPhone ? 'Escolha um apelido' : 'Escolha um apelido e confirme seu telefone';

  return (
    <AuthPage
      icon={IconSmartphone}
      title={greeting(profile?.name)}
      subtitle={`${asked} para continuar com ${provider === 'apple' ? 'Apple' : 'Google'}`}
    >
      <FormField
        icon={AtSign}
        placeholder="Apelido no jogo"
        {...form.field('nickname')}
        error={form.nicknameError}
        end={<NicknameMark status={form.nicknameStatus} />}
        autoComplete="off"
      />
      {!skipPhone && <PhoneField placeholder="Número de telefone" {...form.field('phone')} />}
      <FormField
        icon={Gift}
        placeholder="Código de indicação (opcional)"
        {...form.field('referralCode')}
        autoCapitalize="characters"
        autoComplete="off"
        returnKeyType="done"
      />
      <StateChips value={form.values.stateUf} onChange={form.field('stateUf').onChangeText} />
      <TurnstileChallenge {...form.captcha} />
      <FieldError text={form.errors.general} />
      <AuthSubmitButton
        title="Continuar"
        onPress={() => void form.submit()}
        loading={form.isBusy}
        disabled={!form.canContinue}
      />
    </AuthPage>
  );
}
