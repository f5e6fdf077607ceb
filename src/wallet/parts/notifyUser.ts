import { showAlert } from '../../platform/alertDialog';

export interface WalletNotice {
  title: string;
  message: string;
}

export const PHONE_NEEDED: WalletNotice = {
  title: 'Telefone necessário',
  message: 'Toque em Verificar telefone para continuar.',
};

/** What the player must not miss where money is at stake. */
export const notifyUser = ({ title, message }: WalletNotice): void => showAlert(title, message);
