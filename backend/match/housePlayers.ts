import { randomUUID } from 'node:crypto';
import type { Clock } from '../clock';
import { REGULARS, type HousePlayer } from '../records/regulars';
import { choosePlay } from './judgement';
import type { Match } from './match';
import { mayDraw } from './round';

/** Ordinary accounts, played by the service, so that nobody waits for company. */
const HOUSE: readonly HousePlayer[] = [
  {
    name: 'Marlene',
    leaguePast: { week: 190, month: 2940, lastWeek: 120, lastMonth: 2700, monthBefore: 710 },
    outfit: {
      worn: [
        'avatar-marlene',
        'fundo-marlene',
        'titulo-majestade-da-mesa',
        'batida-roda-de-samba',
        'brilho-ouro',
        'efeito-fenix',
      ],
    },
  },
  {
    name: 'Jorge',
    leaguePast: { week: 22, month: 96, lastMonth: 160 },
    outfit: { worn: ['avatar-jorge', 'fundo-jorge', 'batida-seca', 'efeito-orvalho'] },
  },
  {
    name: 'Bia',
    leaguePast: { week: 165, month: 1875, lastWeek: 58, lastMonth: 1500 },
    outfit: {
      worn: [
        'avatar-bia',
        'fundo-bia',
        'titulo-pe-quente',
        'insignia-losango',
        'batida-sol-da-vila',
        'efeito-tempestade',
      ],
    },
  },
  {
    name: 'Nonato',
    leaguePast: { week: 30, month: 240, lastMonth: 380 },
    outfit: {
      worn: [
        'avatar-onca',
        'fundo-entardecer',
        'titulo-mao-de-pedra',
        'insignia-sol',
        'batida-coroa-de-pedras',
        'brilho-gelo',
        'efeito-eclipse',
      ],
    },
  },
];

// Enough for thousands of lost matches.
export const HOUSE_PLAYERS = [...HOUSE, ...REGULARS].map((player) => ({ ...player, realCents: 10_000_000 }));

const THINKING_MS = { least: 1000, most: 4000 };

/** Nobody likes to wait for a table at which only the house plays. */
const HASTE = 0.3;

/** What makes a house player say something, and what may be said then. */
const REMARKS = {
  won: ['sunglasses', 'ran'],
  lost: ['nice', 'handshake'],
  hit: ['ran', 'poop'],
} as const;

export type Occasion = keyof typeof REMARKS;

const REMARK_CHANCE: Record<Occasion, number> = { won: 0.2, lost: 0.2, hit: 0.6 };

/** Plays for everybody who has no client: house players and computer players. */
export class HousePlayers {
  /** Those who let the next occasion pass. */
  private readonly haveSpoken = new Set<string>();

  constructor(
    private readonly clock: Clock,
    private readonly random: () => number,
    private readonly pauses: number,
  ) {}

  takeTurn(match: Match, playerId: string, isAmongThemselves = false): void {
    const { roundNumber, round } = match;
    this.think(
      () => {
        const isSameTurn = match.roundNumber === roundNumber && match.round.turnCount === round.turnCount;
        if (isSameTurn && match.isTurnOf(playerId)) this.act(match, playerId);
      },
      isAmongThemselves ? HASTE : 1,
    );
  }

  /** Glad of an end while not ahead, in two minds when a point ahead, and against it beyond that. */
  answerOffer(match: Match, playerId: string): void {
    const offerId = match.agreement.sync(playerId).view?.offerId;
    const team = match.teamOf(playerId);
    const lead = match.scores[team] - match.scores[3 - team];
    const answer = this.random() < 1 - lead / 2 ? 'ACCEPTED' : 'DECLINED';
    this.think(() => match.agreement.answer(playerId, offerId, answer));
  }

  /** Now and then. Where nobody pauses, nobody would read it. */
  react(playerId: string, occasion: Occasion, say: (reactionId: string) => void): void {
    if (this.pauses === 0 || this.haveSpoken.delete(playerId)) return;
    if (this.random() >= REMARK_CHANCE[occasion]) return;
    this.haveSpoken.add(playerId);
    const remarks = REMARKS[occasion];
    const remark = remarks[Math.floor(this.random() * remarks.length)];
    this.think(() => say(remark));
  }

  /** For as long as anybody would. */
  think(then: () => void, pace = 1): void {
    const { least, most } = THINKING_MS;
    this.clock.setTimer(then, (least + this.random() * (most - least)) * pace * this.pauses);
  }

  private act(match: Match, playerId: string): void {
    const { round, roundNumber } = match;
    const play = choosePlay(round);
    if (play)
      match.play(playerId, {
        ...play,
        clientMoveId: randomUUID(),
        roundNumber,
        turnCount: round.turnCount,
      });
    else if (mayDraw(round)) match.draw(playerId);
    else match.pass(playerId);
  }
}
