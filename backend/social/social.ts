import { AttemptLimit } from '../accounts/attemptLimit';
import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
import { Authors } from './authors';
import { Blocks } from './blocks';
import { Chat } from './chat';
import { ChatChallenges } from './chatChallenges';
import { HouseTalk } from './houseTalk';
import { Moments } from './moments';
import { Repeats } from './repeats';
import { ReplyNotices } from './replyNotices';
import { Reports } from './reports';
import { Wall } from './wall';
import type { Words } from './words';

/** What players have to say to each other away from the table. */
export class Social {
  readonly authors: Authors;
  readonly blocks: Blocks;
  readonly chat: Chat;
  readonly wall: Wall;
  readonly moments: Moments;
  readonly challenges: ChatChallenges;
  readonly house: HouseTalk;
  readonly notices: ReplyNotices;
  readonly reports: Reports;
  readonly repeats = new Repeats();
  private readonly pace: AttemptLimit;

  constructor(
    private readonly service: Service,
    pauses: number,
  ) {
    this.authors = new Authors(service);
    this.blocks = new Blocks(service);
    this.chat = new Chat(service);
    this.wall = new Wall(service);
    this.moments = new Moments(service);
    this.challenges = new ChatChallenges(service);
    this.house = new HouseTalk(service, pauses);
    this.notices = new ReplyNotices(service);
    this.reports = new Reports(service);
    this.pace = new AttemptLimit(service.clock, settings.social.pace);
  }

  /** Whatever the viewer can read, by its id. */
  find(viewerId: string, contentId: string): Words | undefined {
    return this.chat.find(viewerId, contentId) ?? this.wall.find(viewerId, contentId);
  }

  /** Whether anybody can read it. */
  has(contentId: string): boolean {
    return this.chat.has(contentId) || this.wall.has(contentId);
  }

  /** For whoever looks after the chat and the wall. */
  takeDown(contentId: string): void {
    if (!this.chat.takeDown(contentId)) this.wall.takeDown(contentId);
  }

  /** All that a player sends is counted together. */
  refuseHurry(playerId: string): void {
    if (!this.pace.take(playerId))
      throw new ApiError(
        429,
        'SOCIAL_RATE_LIMIT',
        'Foi muita coisa de uma vez. Espere um minuto e tente de novo.',
      );
  }

  /** An account was shut out, and its player is gone from everywhere. */
  noteGone(): void {
    this.service.players.sendToAll('social:visibility:changed', {});
  }
}
