import { showAlert } from '../platform/alertDialog';
import { copyText } from '../platform/clipboard';
import { openUrl } from '../platform/openUrl';
import { sfx } from '../theme/sound/sfx';
import { KYC_SUPPORT_EMAIL } from '../utils/buildSettings';

export { KYC_SUPPORT_EMAIL };
export const KYC_PICKER_EMAIL_HINT = `Se não conseguir, escreva para ${KYC_SUPPORT_EMAIL}.`;

const NO_MAIL_APP = 'Não foi possível abrir o app de e-mail';

export function kycPickerAlertBody(message: string): string {
  const text = message.trim();
  if (text.includes(KYC_SUPPORT_EMAIL)) return text;
  return text ? `${text} ${KYC_PICKER_EMAIL_HINT}` : KYC_PICKER_EMAIL_HINT;
}

const emailUnavailableMessage = (copied: boolean, address: string): string =>
  `${NO_MAIL_APP}. Escreva para ${address}.${
    copied ? '\n\nO endereço foi copiado para a área de transferência.' : ''
  }`;

/** Starts a mail to the support; without a mail app the player gets the address to take along. */
export async function openSupportEmail(address: string): Promise<void> {
  sfx.buttonClick();
  try {
    await openUrl(`mailto:${address}`);
  } catch {
    const copied = await copyText(address).then(
      () => true,
      () => false,
    );
    showAlert(NO_MAIL_APP, emailUnavailableMessage(copied, address));
  }
}

export const openKycSupportEmail = (): Promise<void> => openSupportEmail(KYC_SUPPORT_EMAIL);

export function showKycPickerAlert(title: string, message: string): void {
  showAlert(title, kycPickerAlertBody(message), [
    { text: 'Enviar e-mail', onPress: () => void openKycSupportEmail() },
    { text: 'OK' },
  ]);
}
