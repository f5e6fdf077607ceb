import { copyText } from '../../platform/clipboard';
import { toast } from '../../store/toast.store';
import { shareWhatsApp } from './shareWhatsApp';

/** Tells the player how it went; true when the link is on the clipboard. */
export async function copyChallengeLink(url: string): Promise<boolean> {
  try {
    await copyText(url);
    toast.success('Link copiado');
    return true;
  } catch {
    toast.error('Não foi possível copiar');
    return false;
  }
}

/** When nothing can be shared, the player has at least the link to paste. */
export async function shareChallengeWhatsApp(url: string): Promise<void> {
  await shareWhatsApp(`Bora jogar dominó comigo no Pedravox? É grátis! 🁣 Entre pelo link: ${url}`)
    .catch(() => copyText(url))
    .catch(() => undefined);
}
