import type { GameMode } from '../../src/utils/gameModes';
import { levelFromMatchStats } from '../../src/utils/playerLevel';
import { startOfDay } from '../calendar';
import type { CatalogueItem } from '../cosmetics/catalogue';
import { EVERYBODYS } from '../cosmetics/wardrobes';
import type { Match } from '../match/match';
import type { Service } from '../service';
import { Achievements } from './achievements';
import type { Doings } from './deeds';
import { Leagues } from './leagues';
import { PlayerPast } from './playerPast';
import {
  isAmongPeople,
  isDecided,
  isInEarnest,
  isWonBy,
  playedMatch,
  seatOf,
  type PlayedMatch,
} from './playedMatch';

/** Club coins for the best that a player did on a day: the values complete each other. */
const DAILY_COINS = { practice: 5, match: 15, win: 25 };

/** What is remembered of a tournament for one of its players. */
export interface PlayedTournament {
  mode: GameMode;
  isChampion: boolean;
  isFinalist: boolean;
}

/** What everybody has, or one player alone, is no achievement. */
const isFromShop = ({ id, notForSale }: CatalogueItem): boolean => !notForSale && !EVERYBODYS.includes(id);

const counts = ({ ending }: PlayedMatch): boolean => ending !== 'cancelled';

/** What players have done at the tables, and what comes of it. */
export class Records {
  readonly leagues: Leagues;
  readonly achievements: Achievements;
  /** By player, oldest first. */
  private readonly byPlayer = new Map<string, PlayedMatch[]>();
  private readonly tournaments = new Map<string, PlayedTournament[]>();

  constructor(private readonly service: Service) {
    this.leagues = new Leagues(service);
    this.achievements = new Achievements(service, (playerId) => this.doingsOf(playerId));
  }

  /** Once the money is where it belongs, and before the players hear of the end. */
  settle(match: Match): void {
    if (!match.hasBegun) return;
    const { ledger, matches } = this.service;
    const played = playedMatch(match, ledger);
    this.remember(played);
    this.leagues.settle(played);
    for (const { id, isBot } of played.players)
      if (!isBot && !matches.isOfTheHouse(id)) {
        if (!match.owner.bringsNoCoins) this.payDay(played, id);
        this.achievements.review(id);
      }
  }

  remember(match: PlayedMatch): void {
    for (const { id, isBot } of match.players)
      if (!isBot) {
        const earlier = this.byPlayer.get(id);
        if (earlier) earlier.push(match);
        else this.byPlayer.set(id, [match]);
      }
  }

  rememberTournament(playerId: string, played: PlayedTournament): void {
    this.tournaments.set(playerId, [...this.tournamentsOf(playerId), played]);
    this.achievements.review(playerId);
  }

  tournamentsOf(playerId: string): readonly PlayedTournament[] {
    return this.tournaments.get(playerId) ?? [];
  }

  /** Oldest first. */
  matchesOf(playerId: string): readonly PlayedMatch[] {
    return this.byPlayer.get(playerId) ?? [];
  }

  stats(playerId: string) {
    const matches = this.matchesOf(playerId).filter(counts);
    const games = matches.length;
    const wins = matches.filter((match) => isWonBy(match, playerId)).length;
    // Practice is to try things.
    const decided = matches.filter((match) => isDecided(match) && isAmongPeople(match));
    const lastLoss = decided.findLastIndex((match) => !isWonBy(match, playerId));
    return {
      games,
      wins,
      streak: decided.length - 1 - lastLoss,
      winRate: games ? Math.round((100 * wins) / games) : 0,
    };
  }

  level(playerId: string): number {
    const { games, wins } = this.stats(playerId);
    return levelFromMatchStats(games, wins);
  }

  /** Club coins that the player got today for playing. */
  grantedToday(playerId: string): number {
    const { clock, clubCoins } = this.service;
    const today = startOfDay(clock.now());
    return clubCoins
      .entriesOf(playerId)
      .reduce((sum, { kind, at, coins }) => (kind === 'dailyPlay' && at >= today ? sum + coins : sum), 0);
  }

  private payDay(match: PlayedMatch, playerId: string): void {
    if (!isInEarnest(match) || seatOf(match, playerId).forfeit) return;
    const best = isWonBy(match, playerId) ? DAILY_COINS.win : DAILY_COINS.match;
    const earned = isAmongPeople(match) ? best : DAILY_COINS.practice;
    const left = earned - this.grantedToday(playerId);
    if (left > 0) this.service.clubCoins.book(playerId, left, 'dailyPlay', `daily:${match.id}`);
  }

  private doingsOf(playerId: string): Doings {
    const { held, worn, reactions } = this.service.wardrobes.of(playerId);
    const { REACTION: _, ...slots } = worn;
    const past = this.matchesOf(playerId).filter((match) => counts(match) && isAmongPeople(match));
    return {
      past: new PlayerPast(playerId, past),
      tournaments: this.tournamentsOf(playerId),
      honors: this.leagues.honors(playerId),
      held: held.filter(isFromShop),
      worn: [...Object.values(slots), ...reactions].filter(isFromShop),
    };
  }
}
