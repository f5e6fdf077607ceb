import { randomUUID } from 'node:crypto';
import type { GameMode } from '../../src/utils/gameModes';
import { DAY_MS, iso } from '../calendar';
import { ApiError } from '../http/errors';
import type { Match } from '../match/match';
import { reais } from '../money/reais';
import { movedCents } from '../money/stakes';
import type { Service } from '../service';
import { settings } from '../settings';
import { Pictures } from './pictures';

interface Size {
  width: number;
  height: number;
}

/** The match that a moment was taken of. */
interface Game {
  id: string;
  mode: GameMode;
  entryCents: number;
  /** Cents that the player has won, once it is over. */
  prizeCents: () => number;
  isOver: () => boolean;
}

interface Moment extends Size {
  id: string;
  url: string;
  game: Game;
  at: number;
  expiresAt: number;
}

interface NewMoment extends Size {
  /** WebP. */
  bytes: Buffer;
  game: Game;
  at?: number;
}

/** As clients send it. */
export interface MomentChoice {
  momentId: string;
  showEntry: boolean;
  showPrize: boolean;
}

/** What a message or a post carries. */
export interface SharedMoment extends Size {
  url: string;
  mode: GameMode;
  /** Reais, as is the prize: only what the player wants to show. */
  entryAmount?: number;
  prizeAmount?: number;
}

const { most, lifeDays } = settings.moments;

const DEFAULTS = { showEntry: true, showPrize: false };

const gone = () => new ApiError(404, 'MOMENT_GONE', 'Este momento expirou ou foi apagado.');

/** Pictures that players take of their own tables. */
export class Moments {
  readonly pictures: Pictures;
  private readonly byPlayer = new Map<string, readonly Moment[]>();

  constructor(private readonly service: Service) {
    this.pictures = new Pictures(service);
  }

  status() {
    return { enabled: true, chat: true, wall: true, defaults: DEFAULTS, ttlDays: lifeDays };
  }

  list(playerId: string) {
    return {
      moments: this.of(playerId).map(({ game, at, expiresAt, ...moment }) => ({
        ...moment,
        gameId: game.id,
        mode: game.mode,
        createdAt: iso(at),
        expiresAt: iso(expiresAt),
        publishable: game.isOver(),
        entryAmount: reais(game.entryCents) || null,
        prizeAmount: reais(game.prizeCents()) || null,
      })),
      maxDrafts: most,
      ttlDays: lifeDays,
      defaults: DEFAULTS,
    };
  }

  refuseMore(playerId: string): void {
    if (this.of(playerId).length >= most)
      throw new ApiError(
        409,
        'MOMENTS_FULL',
        `Você já tem ${most} momentos salvos. Apague um em Meus momentos para salvar outro.`,
      );
  }

  /** One of the player's own matches. */
  findGame(playerId: string, gameId: string): Game {
    const match: Match | null = this.service.matches.find(gameId, playerId);
    if (!match) throw new ApiError(404, 'GAME_UNKNOWN', 'Não dá mais para salvar momentos desta partida.');
    return {
      id: match.id,
      mode: match.rules.mode,
      entryCents: match.rules.betCents,
      prizeCents: () => movedCents(this.service.ledger, 'prize', match.id, playerId),
      isOver: () => match.stage === 'over',
    };
  }

  add(playerId: string, { bytes, at = this.service.clock.now(), ...moment }: NewMoment): Moment {
    this.refuseMore(playerId);
    const expiresAt = at + lifeDays * DAY_MS;
    const url = this.pictures.add({ ownerId: playerId, bytes, expiresAt });
    const added = { ...moment, id: randomUUID(), url, at, expiresAt };
    this.byPlayer.set(playerId, [added, ...this.of(playerId)]);
    return added;
  }

  /** Again and again, for whoever did not hear the answer. What was sent to others stays with them. */
  remove(playerId: string, id: string): void {
    const moment = this.of(playerId).find((known) => known.id === id);
    if (!moment) return;
    this.pictures.remove(moment.url);
    this.byPlayer.set(
      playerId,
      this.of(playerId).filter((known) => known !== moment),
    );
  }

  /** While a match goes on, a picture of it tells the tiles of its player. */
  share(playerId: string, choice: MomentChoice, until: number): SharedMoment {
    const moment = this.of(playerId).find(({ id }) => id === choice.momentId);
    if (!moment) throw gone();
    const { game, width, height, url } = moment;
    if (!game.isOver())
      throw new ApiError(
        409,
        'MOMENT_NOT_READY',
        'Você poderá compartilhar este momento quando a partida terminar.',
      );
    const entryAmount = choice.showEntry && reais(game.entryCents);
    const prizeAmount = choice.showPrize && reais(game.prizeCents());
    return {
      url: this.pictures.copy(url, until),
      width,
      height,
      mode: game.mode,
      ...(entryAmount && { entryAmount }),
      ...(prizeAmount && { prizeAmount }),
    };
  }

  /** What carried it is gone. */
  unshare({ url }: SharedMoment): void {
    this.pictures.remove(url);
  }

  /** The newest first. */
  private of(playerId: string): readonly Moment[] {
    const now = this.service.clock.now();
    return (this.byPlayer.get(playerId) ?? []).filter(({ expiresAt }) => expiresAt > now);
  }
}
