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
  /** Shown once while an app runs, and not with every visit to the lobby. */
  persistent?: boolean;
}

/** What the house has to say to all players. */
export class Announcements {
  private readonly published = new Map<string, Announcement>();
  /** Announcement and player. */
  private readonly closedForGood = new Set<string>();

  constructor(private readonly service: Pick<Service, 'accounts' | 'players'>) {}

  publish(announcement: Announcement): void {
    this.published.set(announcement.id, announcement);
    for (const { id } of this.service.accounts.all()) this.service.players.send(id, 'announcement:new', {});
  }

  for(playerId: string): Announcement[] {
    return [...this.published.values()].filter(({ id }) => !this.closedForGood.has(`${id} ${playerId}`));
  }

  closeForGood(playerId: string, id: string): void {
    if (this.published.has(id)) this.closedForGood.add(`${id} ${playerId}`);
  }
}
