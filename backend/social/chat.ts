import type { Account } from '../accounts/accounts';
import { AttemptLimit } from '../accounts/attemptLimit';
import { DAY_MS, iso, startOfDay } from '../calendar';
import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
import { refuseNameless } from './authors';
import type { MomentChoice, SharedMoment } from './moments';
import { Timeline } from './timeline';
import { checkWords, type Words } from './words';

export interface Message extends Words {
  /** The one that it answers. */
  quoted: Message | null;
  media: SharedMoment | null;
}

/** As clients send it. */
export interface MessageRequest {
  text: string;
  moment?: MomentChoice;
  replyTo?: string;
  requestId: string;
}

interface Extras {
  replyTo?: string;
  media?: SharedMoment | null;
  at?: number;
}

/** The talk of the day. It begins anew at midnight. */
export class Chat {
  private readonly messages = new Timeline<Message>();
  private day = 0;

  private readonly pace: AttemptLimit;
  private readonly texts: AttemptLimit;

  constructor(private readonly service: Service) {
    this.pace = new AttemptLimit(service.clock, settings.social.chatPace);
    this.texts = new AttemptLimit(service.clock, settings.social.repeatedText);
  }

  page(viewerId: string, before?: string) {
    const day = this.today();
    const { authors } = this.service.social;
    const { items, ...page } = this.messages.page(
      (message) => authors.sees(viewerId, message),
      settings.social.chatPage,
      before,
    );
    return {
      messages: items.map((message) => this.view(message, this.seesQuoted(viewerId, message))),
      ...page,
      cycle: iso(day),
      cycleEnd: iso(day + DAY_MS),
      serverTime: iso(this.service.clock.now()),
    };
  }

  /** For the viewer: what others have hidden from themselves is still there. */
  find(viewerId: string, id: string): Message | undefined {
    this.today();
    const message = this.messages.find(id);
    return message && this.service.social.authors.sees(viewerId, message) ? message : undefined;
  }

  send(account: Account, { text, moment, replyTo, requestId }: MessageRequest): void {
    const { social } = this.service;
    social.repeats.once(account.id, requestId, () => {
      refuseNameless(account);
      const words = checkWords(text, settings.social.messageLength, moment !== undefined);
      if (replyTo !== undefined && !this.find(account.id, replyTo))
        throw new ApiError(
          409,
          'MESSAGE_GONE',
          'Essa mensagem saiu do chat. Toque em Cancelar e envie a sua de novo.',
        );
      social.refuseHurry(account.id);
      this.refuseFlood(account.id, words);
      const media = moment && social.moments.share(account.id, moment, this.today() + DAY_MS);
      // Not before: whoever is refused a picture sends the text alone.
      this.texts.take(`${account.id} ${words}`);
      social.house.hear(this.say(account.id, words, { replyTo, media }));
    });
  }

  /** Whoever it is: the house says something with null. */
  say(
    authorId: string | null,
    text: string,
    { replyTo, media = null, at = this.service.clock.now() }: Extras = {},
  ): Message {
    this.today();
    const { players, social } = this.service;
    const quoted = this.messages.find(replyTo ?? '') ?? null;
    const message = this.messages.add({ ...this.messages.stamp(at), authorId, text, quoted, media });
    const [whole, unquoted] = [this.view(message, true), this.view(message, false)];
    players.sendToRoom('chat', 'social:chat:message', (viewerId) => {
      if (!social.authors.sees(viewerId, message)) return null;
      return this.seesQuoted(viewerId, message) ? whole : unquoted;
    });
    if (quoted) social.notices.add(quoted.authorId, 'CHAT', message);
    return message;
  }

  has(id: string): boolean {
    this.today();
    return this.messages.find(id)?.isGone === false;
  }

  hasNewsSince(time: number): boolean {
    return this.messages.hasNewsSince(time);
  }

  /** False when there is no such message. */
  takeDown(id: string): boolean {
    const message = this.messages.find(id);
    if (!message) return false;
    message.isGone = true;
    if (message.media) this.service.social.moments.unshare(message.media);
    this.service.players.sendToRoom('chat', 'social:chat:changed', () => ({ removedId: id }));
    return true;
  }

  /** Or one player alone could fill the screens of all others. */
  private refuseFlood(playerId: string, text: string): void {
    if (!this.pace.take(playerId))
      throw new ApiError(
        429,
        'SOCIAL_RATE_LIMIT',
        'Foram muitas mensagens seguidas. Espere alguns segundos e tente de novo.',
      );
    if (text.length > settings.social.repeatedText.letters && this.texts.isSpent(`${playerId} ${text}`))
      throw new ApiError(409, 'MESSAGE_REPEATED', 'Você acabou de enviar esta mensagem. Escreva outra.');
  }

  /** When it began. */
  private today(): number {
    const day = startOfDay(this.service.clock.now());
    if (day !== this.day) this.messages.clear();
    this.day = day;
    return day;
  }

  /** Whom the viewer has blocked does not come back in the words of others. */
  private seesQuoted(viewerId: string, { quoted }: Message): boolean {
    return quoted !== null && this.service.social.authors.sees(viewerId, quoted);
  }

  private view(message: Message, isQuotedShown: boolean) {
    const { authors } = this.service.social;
    const { id, at, text, authorId, quoted, media } = message;
    return {
      id,
      createdAt: iso(at),
      text,
      author: authors.record(authorId),
      official: authorId === null,
      ...(media && { media }),
      ...(quoted &&
        isQuotedShown && {
          replyTo: { authorName: authors.nameOf(quoted.authorId), text: quoted.text },
        }),
    };
  }
}
