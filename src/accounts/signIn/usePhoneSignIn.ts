import { StackActions, useNavigation } from '@react-navigation/native';
import { useForm } from '../../forms/useForm';
import { api } from '../../services/api';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { formatPhone, internationalPhone, LOCAL_PHONE_DIGITS, localPhoneDigits } from '../../utils/phone';

/** The way in for accounts that have a phone number alone. */
export function usePhoneSignIn() {
  const navigation = useNavigation();
  return useForm({
    start: { phone: '' },
    masks: { phone: formatPhone },
    check: ({ phone }) => ({
      phone: localPhoneDigits(phone).length < LOCAL_PHONE_DIGITS ? 'Digite um celular com DDD' : '',
    }),
    send: async ({ phone: typed }) => {
      const phone = internationalPhone(typed);
      await api.post('/auth/otp/send', { phone });
      // Whoever has gone back meanwhile does not want the next screen any more.
      if (!navigation.isFocused()) return;
      navigation.dispatch(StackActions.push('OTPVerification', { phone, legacyPhoneLogin: true }));
    },
    explain: (failure) => ({
      phone: getApiErrorMessage(failure, 'Não foi possível enviar o código. Tente novamente.'),
    }),
  });
}
