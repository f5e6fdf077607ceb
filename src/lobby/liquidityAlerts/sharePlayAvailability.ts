import { WEB_APP_ORIGIN } from '../../utils/buildSettings';
import { formatBrl } from '../../utils/formatBrl';
import { shareWhatsApp } from '../challenge/shareWhatsApp';

/** Short, for a message to friends; elsewhere money is written in full. */
export function stakeLabelForShare(stake: number | null): string {
  if (!stake || stake <= 0) return 'Grátis';
  return Number.isInteger(stake) ? `R$${stake}` : formatBrl(stake);
}

export const buildPlayAvailabilityWhatsAppMessage = (stakeLabels: readonly string[]): string =>
  [
    'Tô disponível pra jogar dominó agora no Pedravox.',
    `X1 de ${stakeLabels.join(' ou ') || 'dominó'}.`,
    'Quem anima?',
    '',
    WEB_APP_ORIGIN,
  ].join('\n');

export const sharePlayAvailabilityWhatsApp = (stakeLabels: readonly string[]): Promise<void> =>
  shareWhatsApp(buildPlayAvailabilityWhatsAppMessage(stakeLabels));
