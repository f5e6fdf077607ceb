import type { GameMode } from '../../src/utils/gameModes';
import { DAY_MS, MINUTE_MS } from '../calendar';
import type { Service } from '../service';
import type { TournamentPlan } from './plan';
import type { Tournament } from './tournament';

type Event = Omit<TournamentPlan, 'startsAt' | 'opensAt' | 'venue'>;

/** In turn: one of them always begins within minutes. */
const ROUND_THE_CLOCK: readonly Event[] = [
  {
    name: 'Copa da Praça',
    mode: 'INDIVIDUAL_1V1',
    maxPlayers: 8,
    feeCents: 500,
    championVipDays: 7,
    isFeatured: true,
  },
  {
    name: 'Quatro na Mesa',
    mode: 'FFA_4P',
    maxPlayers: 8,
    prizeCents: 1000,
    bonusTimesToPlay: 2,
    isFeatured: true,
  },
  { name: 'Torneio das Duplas', mode: 'DOUBLES_2V2', maxPlayers: 8, feeCents: 200, isFeatured: true },
  {
    name: 'Duplas 1x1 Relâmpago',
    mode: 'DOUBLES_SOLO',
    maxPlayers: 8,
    championItem: 'titulo-majestade-da-mesa',
    participantItem: 'insignia-coracao',
    isFeatured: true,
  },
];

const WAIT_MS = 4 * MINUTE_MS;

interface Seldom {
  event: Event;
  /** After the service has begun, and again after each start. */
  inMs: number;
  /** House players that are enrolled from the start. */
  house?: number;
  more?: (startsAt: number) => Partial<TournamentPlan>;
}

const cup = (name: string, mode: GameMode, maxPlayers: number, more: Partial<Event>): Event => ({
  name,
  mode,
  maxPlayers,
  ...more,
});

/** Between them there is one for every lock and every state. */
const SELDOM: readonly Seldom[] = [
  { event: cup('Copa da Esquina', 'INDIVIDUAL_1V1', 8, { feeCents: 1000 }), inMs: 50 * MINUTE_MS, house: 8 },
  {
    event: cup('Torneio da Turma', 'INDIVIDUAL_1V1', 8, {
      feeCents: 200,
      accessCode: 'PRACA',
      partnerName: 'Bar do Tião',
    }),
    inMs: 35 * MINUTE_MS,
    house: 3,
  },
  {
    event: cup('Copa dos Amigos', 'DOUBLES_2V2', 16, { prizeCents: 5000, activeFriends: 2 }),
    inMs: 3 * 60 * MINUTE_MS,
    house: 5,
  },
  {
    event: cup('Grande Final do Mês', 'INDIVIDUAL_1V1', 64, { feeCents: 1000, prizeCents: 50_000 }),
    inMs: 5 * DAY_MS,
    more: (startsAt) => ({ opensAt: startsAt - 2 * DAY_MS }),
  },
  {
    event: cup('Encontro na Praça', 'INDIVIDUAL_1V1', 32, { feeCents: 1500, prizeCents: 30_000 }),
    inMs: 9 * DAY_MS,
    more: (startsAt) => ({
      venue: {
        address: 'Praça da República, São Paulo, SP',
        checkinAt: startsAt - 60 * MINUTE_MS,
        mapsUrl: 'geo:-23.5434,-46.6423',
      },
    }),
  },
];

/** Tournaments that always come: one is running, the next begins within minutes, and others can be entered later. */
export function openSeason({ clock, tournaments }: Service): void {
  let turn = 0;
  const next = (delayMs: number): Tournament => {
    const event = ROUND_THE_CLOCK[turn % ROUND_THE_CLOCK.length];
    turn += 1;
    const startsAt = clock.now() + delayMs;
    const tournament = tournaments.add({ ...event, startsAt });
    tournament.callHouse(event.maxPlayers / 2);
    return tournament;
  };
  next(0);
  let coming = next(WAIT_MS);
  const keepOneComing = () => {
    if (coming.stage !== 'enrolling') coming = next(WAIT_MS);
    clock.setTimer(keepOneComing, MINUTE_MS);
  };
  keepOneComing();

  const hold = ({ event, inMs, house = 0, more }: Seldom): void => {
    const startsAt = clock.now() + inMs;
    tournaments.add({ ...event, startsAt, ...more?.(startsAt) }).callHouse(house);
  };
  for (const seldom of SELDOM) {
    const again = () => {
      hold(seldom);
      clock.setTimer(again, seldom.inMs);
    };
    again();
  }
}
