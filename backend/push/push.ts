import type { PushType } from '../../src/navigation/notificationTap';
import type { Session } from '../accounts/sessions';
import type { Service } from '../service';
import { settings } from '../settings';
import { deliverPush, type BrowserSubscription } from './deliverPush';
import type { WebPushKeys } from './webPushKeys';

/** What a player is told on a device whose app may be closed. */
export interface PushNotice {
  title: string;
  body: string;
  /** Where a tap leads; the app reads it. */
  data: { type: PushType; [fact: string]: string | number };
  /** Nobody needs it later. */
  lifeMs: number;
}

interface Browser extends BrowserSubscription {
  session: Session;
}

type PageOf = (data: PushNotice['data']) => string;

const identityPage: PageOf = () => '/identidade';
const tournamentPage: PageOf = ({ tournamentId }) => `/torneio/${encodeURIComponent(tournamentId)}`;
const startPage: PageOf = () => '/';

/** The page that a tap opens when no app is open; an open one decides by `decideNotificationTap`. */
const PAGES: Readonly<Record<PushType, PageOf>> = {
  kyc_approved: identityPage,
  kyc_rejected: identityPage,
  // The start finds it by itself.
  match_proposal: startPage,
  open_table: (data) =>
    `/?${new URLSearchParams(Object.entries(data).map(([name, value]) => [name, String(value)]))}`,
  test: startPage,
  TOURNAMENT_MATCH_READY: tournamentPage,
  TOURNAMENT_REMINDER_15: tournamentPage,
  TOURNAMENT_REMINDER_5: tournamentPage,
  TOURNAMENT_REMINDER_2: tournamentPage,
};

/** The devices on which players can be called, each as long as its session lasts. */
export class Push {
  /** By token. Only the phones' own push service reaches them. */
  private readonly phones = new Map<string, Session>();
  /** By endpoint. */
  private readonly browsers = new Map<string, Browser>();

  constructor(
    private readonly service: Pick<Service, 'accounts' | 'clock' | 'inbox' | 'matches'>,
    private readonly keys: WebPushKeys,
  ) {}

  /** Whoever had the device before has it no more. */
  addPhone(token: string, session: Session): void {
    this.phones.delete(token);
    this.phones.set(token, session);
    const own = [...this.phones].filter(([, { playerId }]) => playerId === session.playerId);
    for (const [surplus] of own.slice(0, -settings.mostBrowsers)) this.removePhone(surplus);
  }

  removePhone(token: string): void {
    this.phones.delete(token);
  }

  hasPhone(token: string, playerId: string): boolean {
    return this.isOf(playerId, this.phones.get(token));
  }

  /** Each costs time with every call: who has many is called on the last ones. */
  addBrowser(subscription: BrowserSubscription, session: Session): void {
    this.browsers.delete(subscription.endpoint);
    this.browsers.set(subscription.endpoint, { ...subscription, session });
    const surplus = this.browsersOf(session.playerId).slice(0, -settings.mostBrowsers);
    for (const { endpoint } of surplus) this.removeBrowser(endpoint);
  }

  hasBrowser(endpoint: string, playerId: string): boolean {
    return this.isOf(playerId, this.browsers.get(endpoint)?.session);
  }

  removeBrowser(endpoint: string): void {
    this.browsers.delete(endpoint);
  }

  /** The player wants no more calls on the browser of this session. */
  turnOffBrowser(session: Session): void {
    for (const browser of this.browsers.values())
      if (browser.session === session) this.removeBrowser(browser.endpoint);
  }

  reaches(playerId: string): boolean {
    const sessions = [...this.phones.values(), ...this.browsersOf(playerId).map(({ session }) => session)];
    return sessions.some((session) => this.isOf(playerId, session));
  }

  send(playerId: string, { title, body, data, lifeMs }: PushNotice): void {
    const { accounts, clock, inbox, matches } = this.service;
    if (matches.isOfTheHouse(playerId)) return;
    const page = PAGES[data.type](data);
    const name = accounts.find(playerId)?.name ?? '';
    const isHeard = this.reaches(playerId);
    inbox.send(
      `${name} · notificação${isHeard ? '' : ' não entregue: nenhum aparelho ativo'}`,
      `${title}: ${body}`,
      page,
    );
    const delivery = {
      // Somebody else may use the browser by then.
      message: { playerId, title, body, data, page },
      lifeSeconds: Math.ceil(lifeMs / 1000),
      keys: this.keys,
      now: clock.now(),
    };
    for (const browser of this.browsersOf(playerId))
      void deliverPush(browser, delivery).then((isThere) => {
        if (!isThere) this.removeBrowser(browser.endpoint);
      });
  }

  private browsersOf(playerId: string): Browser[] {
    return [...this.browsers.values()].filter(({ session }) => this.isOf(playerId, session));
  }

  private isOf(playerId: string, session?: Session): boolean {
    return session?.playerId === playerId && !session.isRevoked;
  }
}
