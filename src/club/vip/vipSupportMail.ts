import { copyText } from '../../platform/clipboard';
import { openUrl } from '../../platform/openUrl';
import { useAuthStore } from '../../store/auth.store';
import { SUPPORT_EMAIL } from '../../utils/buildSettings';
import { VIP_TITLE } from './vipTexts';

/** Starts a mail about the membership. Gives a text for the player where no mail program opens. */
export async function openVipSupportMail(reference?: string): Promise<string | null> {
  const { id, name, nickname } = useAuthStore.getState().user ?? {};
  const subject = reference ? `${VIP_TITLE} — pedido ${reference}` : VIP_TITLE;
  const body = [`Apelido: ${nickname || name || ''}`, `ID: ${id}`, reference && `Pedido: ${reference}`]
    .filter(Boolean)
    .join('\n');
  try {
    await openUrl(
      `mailto:${SUPPORT_EMAIL}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`,
    );
    return null;
  } catch {
    const address = reference ? `${SUPPORT_EMAIL} · pedido ${reference}` : SUPPORT_EMAIL;
    await copyText(address).catch(() => undefined);
    return `Não foi possível abrir o e-mail. Endereço copiado: ${address}`;
  }
}
