import { openRoute } from '../../navigation/navigationRef';
import { showAlert } from '../../platform/alertDialog';
import { LEAST_WITHDRAWAL } from './withdrawal';

/** For players who are excluded: no match brings them what is missing for a withdrawal. */
export const offerClosure = (): void =>
  showAlert(
    'Saque bloqueado',
    `O saque mínimo é ${LEAST_WITHDRAWAL}. Menos que isso sai por Pix quando você encerra a conta, em Conta e segurança.`,
    [
      { text: 'Agora não', style: 'cancel' },
      { text: 'Conta e segurança', onPress: () => openRoute('AccountSecurity') },
    ],
  );
