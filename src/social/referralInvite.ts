/*
 * Puts the player's link into a fixed invitation and opens WhatsApp's share address with it. The
 * encoding keeps the line breaks, the plus of "+18" and any "&" of the link inside the text
 * parameter.
 */
import { openUrl } from '../platform/openUrl';
import { WHATSAPP_SHARE_URL } from '../utils/buildSettings';

const buildReferralInviteMessage = (link: string) =>
  `Bora jogar dominó comigo no Pedravox? Partidas online contra gente de verdade, no 1x1 ou em dupla, e com torneios de entrada grátis. Cria sua conta pelo meu link e vem pra mesa: ${link}

+18 Jogue com responsabilidade`;

/** Rejects when nothing on the device opens the address. */
export const openWhatsAppInvite = (link: string): Promise<void> =>
  openUrl(`${WHATSAPP_SHARE_URL}/?text=${encodeURIComponent(buildReferralInviteMessage(link))}`);
