import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { excerptOf, type Words } from './words';

export const REPORT_REASONS = {
  OFFENSE: 'Ofensa',
  SPAM: 'Spam',
  INAPPROPRIATE: 'Conteúdo impróprio',
  SCAM: 'Tentativa de golpe',
  OTHER: 'Outros',
} as const;

export type ReportReason = keyof typeof REPORT_REASONS;

/** Where whoever looks after the chat and the wall reads them. */
export const REPORT_DESK = 'denuncias@pedravox.example';

/** What players find wrong, each thing once. */
export class Reports {
  private readonly known = new Set<string>();
  private readonly reported = new Set<Words>();

  constructor(private readonly service: Pick<Service, 'inbox' | 'social'>) {}

  add(playerId: string, contentId: string, reason: ReportReason): void {
    const { inbox, social } = this.service;
    const words = social.find(playerId, contentId);
    if (!words || words.authorId === playerId)
      throw new ApiError(404, 'CONTENT_GONE', 'Isso já saiu do ar. Não precisa mais denunciar.');
    const key = `${playerId} ${contentId}`;
    if (this.known.has(key)) return;
    social.refuseHurry(playerId);
    this.known.add(key);
    this.reported.add(words);
    const [author, reporter] = [words.authorId, playerId].map((id) => social.authors.nameOf(id));
    inbox.send(
      REPORT_DESK,
      `${REPORT_REASONS[reason]}: "${excerptOf(words.text) || 'Momento'}", de ${author}. Denúncia de ${reporter}.`,
    );
  }

  /** What others can still read of it. */
  open(): Words[] {
    return [...this.reported].filter(({ id }) => this.service.social.has(id));
  }
}
