import type { Service } from '../service';

/** As the app reads it. */
export interface Announcement {
  /** Apps remember by it what their player closed for good. */
  id: string;
  title?: string;
  body?: string;
  /** "html" shows `html` in the place of `body`. */
  body_format?: 'html';
  /** List items stand next to each other; a blank between them would count as one. */
  html?: string;
  banner_url?: string;
  countdown_end?: string;
  countdown_label?: string;
  background_color?: string;
  border_color?: string;
  /** Players may close it for good, unless this is false. */
  show_dismiss_forever?: boolean;
  /** Invites those whom no notification reaches to turn them on. */
  cta_action?: 'ENABLE_PUSH';
  /** Shown once while an app runs, and not with every visit to the lobby. */
  persistent?: boolean;
  /** Over for every player who has seen it. */
  once?: boolean;
  /** For every page of the web app, until the player closes it; the others are for the lobby. */
  everywhere?: boolean;
}

/** What the house has to say to all players. */
export class Announcements {
  private readonly published = new Map<string, Announcement>();
  /** Announcement and player. */
  private readonly over = new Set<string>();

  constructor(private readonly service: Pick<Service, 'accounts' | 'players'>) {}

  publish(announcement: Announcement): void {
    this.published.set(announcement.id, announcement);
    for (const { id } of this.service.accounts.all()) this.service.players.send(id, 'announcement:new', {});
  }

  withdraw(id: string): void {
    this.published.delete(id);
  }

  isPublished = (id: string): boolean => this.published.has(id);

  for(playerId: string, place: 'lobby' | 'everywhere'): Announcement[] {
    return [...this.published.values()].filter(
      ({ id, everywhere = false }) =>
        everywhere === (place === 'everywhere') && !this.over.has(`${id} ${playerId}`),
    );
  }

  noteSeen(playerId: string, id: string, isClosedForGood: boolean): void {
    const announcement = this.published.get(id);
    if (announcement && (announcement.once || isClosedForGood)) this.over.add(`${id} ${playerId}`);
  }
}
