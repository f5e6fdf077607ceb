import { api, apiPathSegment } from '../../services/api';
import { toast } from '../../store/toast.store';
import { asList, asRecord, asText } from '../../utils/readFields';
import { strangersLine } from './strangersText';

/** In the order in which they are offered. */
export const SOCIAL_REPORT_REASONS = [
  { reason: 'OFFENSE', label: 'Ofensa' },
  { reason: 'SPAM', label: 'Spam' },
  { reason: 'INAPPROPRIATE', label: 'Conteúdo impróprio' },
  { reason: 'SCAM', label: 'Tentativa de golpe' },
  { reason: 'OTHER', label: 'Outros' },
] as const;

export type SocialReportReason = (typeof SOCIAL_REPORT_REASONS)[number]['reason'];

export interface BlockedUser {
  id: string;
  name: string;
}

export async function reportSocialContent(contentId: string, reason: SocialReportReason): Promise<void> {
  await api.post('/social/reports', { contentId, reason });
  toast.success('Denúncia enviada. Obrigado por avisar.');
}

export async function blockPlayer(playerId: string): Promise<void> {
  await api.put(`/social/blocks/${apiPathSegment(playerId)}`);
  toast.success('Bloqueio feito. Para desfazer, toque em Bloqueios no chat.');
}

export async function unblockPlayer(playerId: string): Promise<void> {
  await api.delete(`/social/blocks/${apiPathSegment(playerId)}`);
}

export async function fetchBlockedPlayers(): Promise<BlockedUser[]> {
  const { data } = await api.get('/social/blocks');
  return asList(asRecord(data).users).flatMap((entry) => {
    const { id, name } = asRecord(entry);
    const playerId = asText(id);
    return playerId ? { id: playerId, name: strangersLine(name) || 'Jogador' } : [];
  });
}
