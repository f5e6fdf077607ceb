import { asList, asRecord, asText } from '../../utils/readFields';

export interface VipSupportMessage {
  id: string;
  subject: string;
  message: string;
  reply: string | null;
  status: string;
}

export const readVipSupport = (reply: unknown): VipSupportMessage[] =>
  asList(asRecord(reply).messages).map((sent) => {
    const entry = asRecord(sent);
    return {
      id: String(entry.id),
      subject: asText(entry.subject) ?? '',
      message: asText(entry.message) ?? '',
      reply: asText(entry.reply) || null,
      status: asText(entry.status) ?? '',
    };
  });

/** Some are answered by mail, and the app has no reply to show. */
export function vipSupportAnswer({ reply, status }: Pick<VipSupportMessage, 'reply' | 'status'>): string {
  if (reply) return `Resposta: ${reply}`;
  return status === 'ANSWERED'
    ? 'Resposta indisponível no app. Use o e-mail de suporte se precisar.'
    : 'Aberta — aguardando resposta';
}
