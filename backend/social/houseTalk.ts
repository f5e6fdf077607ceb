import type { Account } from '../accounts/accounts';
import { HOUR_MS, startOfDay } from '../calendar';
import { seededRandom } from '../seededRandom';
import type { Service } from '../service';
import type { Message } from './chat';
import { greetingAt, HOUSE_LINES, topicOf, type Topic } from './houseLines';
import type { Post } from './wall';
import type { Words } from './words';

const PAUSE_MS = { least: 3000, most: 9000 };
const ANSWER_CHANCE = 0.4;

/** House players greet whoever writes, and answer now and then. Where nobody pauses, nobody would read it. */
export class HouseTalk {
  /** By player, the day of the last greeting. */
  private readonly greetedOn = new Map<string, number>();
  private readonly said = new Map<Topic, number>();
  /** One at a time is company, two are a crowd. */
  private isAbout = false;
  // Of its own: whoever talks, the same tiles are dealt.
  private readonly random: () => number;

  constructor(
    private readonly service: Service,
    private readonly pauses: number,
  ) {
    this.random = seededRandom(service.clock.now());
  }

  hear(message: Message): void {
    const { clock } = this.service;
    const { authorId, quoted, text } = message;
    if (!authorId) return;
    const day = startOfDay(clock.now());
    const isNew = this.greetedOn.get(authorId) !== day;
    const asked = quoted?.authorId;
    const isAsked = this.company(message).some(({ id }) => id === asked);
    if (!isNew && !isAsked && this.random() >= ANSWER_CHANCE) return;
    this.answer(message, asked, (speaker) => {
      this.greetedOn.set(authorId, day);
      const hour = Math.floor((clock.now() - day) / HOUR_MS);
      // Without a name: others may have blocked whose it is.
      const line = isNew ? `${greetingAt(hour)}! ${this.next('greeting')}` : this.next(topicOf(text));
      this.service.social.chat.say(speaker.id, line, {
        replyTo: isNew || isAsked ? message.id : undefined,
      });
    });
  }

  read(post: Post): void {
    const { wall } = this.service.social;
    this.answer(post, undefined, (speaker) => {
      post.likes.add(speaker.id);
      wall.reply(speaker.id, post, this.next('wall'));
    });
  }

  /** Whoever was asked, or else anybody who is there for the writer. */
  private answer(words: Words, askedId: string | null | undefined, speak: (speaker: Account) => void): void {
    const { clock, players, social } = this.service;
    const { authorId } = words;
    if (this.isAbout || this.pauses === 0 || !authorId || this.company(words).length === 0) return;
    this.isAbout = true;
    const pauseMs = PAUSE_MS.least + this.random() * (PAUSE_MS.most - PAUSE_MS.least);
    clock.setTimer(() => {
      this.isAbout = false;
      const company = this.company(words);
      const anybody = company[Math.floor(this.random() * company.length)];
      const speaker = company.find(({ id }) => id === askedId) ?? anybody;
      const isHeard = players.isConnected(authorId) && social.authors.sees(authorId, words);
      if (speaker && isHeard) speak(speaker);
    }, pauseMs * this.pauses);
  }

  /** Nobody of the house talks to itself, or to those who do not want it. */
  private company({ authorId }: Words): Account[] {
    const { accounts, matches, queue, social } = this.service;
    if (!authorId || matches.isOfTheHouse(authorId) || !queue.isHouseHere) return [];
    return accounts.all().filter(({ id }) => matches.isOfTheHouse(id) && !social.blocks.has(authorId, id));
  }

  private next(topic: Topic): string {
    const at = this.said.get(topic) ?? 0;
    this.said.set(topic, at + 1);
    const lines = HOUSE_LINES[topic];
    return lines[at % lines.length];
  }
}
