import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { api } from '../../services/api';
import { getApiErrorMessage } from '../../utils/getApiErrorMessage';
import { formatPhone, internationalPhone, LOCAL_PHONE_DIGITS, localPhoneDigits } from '../../utils/phone';

/** The way in for accounts that have a phone number alone. */
export function usePhoneSignIn() {
  const navigation = useNavigation();
  const [phone, setPhone] = useState('');
  const [error, setError] = useState('');
  const { isBusy, run } = useSingleRequest();

  const sendCode = async () => {
    if (localPhoneDigits(phone).length < LOCAL_PHONE_DIGITS) return setError('Digite um celular com DDD');
    const number = internationalPhone(phone);
    setError('');
    await run(
      async () => {
        await api.post('/auth/otp/send', { phone: number });
        // Whoever has gone back meanwhile does not want the next screen any more.
        if (!navigation.isFocused()) return;
        navigation.dispatch(StackActions.push('OTPVerification', { phone: number, legacyPhoneLogin: true }));
      },
      (failure) =>
        setError(getApiErrorMessage(failure, 'Não foi possível enviar o código. Tente novamente.')),
    );
  };

  return {
    phone,
    typePhone: (text: string) => {
      setError('');
      setPhone(formatPhone(text));
    },
    error,
    isSending: isBusy,
    sendCode,
  };
}
