import { normalizeGameState } from '../../rules/normalizeGameState';
import type { GameSnapshot } from '../../rules/types';
import { readTableNow } from '../TableNowProvider';
import { portraitSeatRoleText } from './portraitSeatLabels';
import { placeSeats, type SeatPlace } from './seatPlacement';
import { readOwnSeat, readSeat, spokenSeat, type ShownSeat } from './shownSeat';

const seated = (name: string, tiles: number, more?: object) => ({
  userId: name,
  name,
  hand: Array<null>(tiles).fill(null),
  ...more,
});

const duel = { mode: 'INDIVIDUAL_1V1', players: [seated('Ana', 4), seated('Tião', 5)] };
const pairs = {
  mode: 'DOUBLES_2V2',
  players: [seated('Ana', 4), seated('Rui', 1), seated('', 2), seated('Davi', 3, { isBot: true })],
};
const alone = {
  mode: 'FFA_4P',
  matchScores: { 1: 2, 4: 1 },
  players: [seated('Ana', 3), seated('Rui', 2), seated('Bia', 2, { controller: 'OUT' }), seated('Leo', 1)],
};
const duo = {
  mode: 'DOUBLES_SOLO',
  players: [seated('Ana', 3), seated('Rui', 3), seated('Ana', 4), seated('Rui', 4)],
};

function show(snapshot: GameSnapshot, place: SeatPlace | 'own', isPortrait: boolean): ShownSeat {
  const now = readTableNow(normalizeGameState(snapshot), 'Ana', null);
  const player = place === 'own' ? now.dockPlayer : placeSeats(now)[place];
  if (!player) throw new Error('Nobody sits there');
  return player.userId === 'Ana'
    ? readOwnSeat(now, player, null, isPortrait)
    : readSeat(now, player, place as SeatPlace, isPortrait);
}

test.each<[string, GameSnapshot, SeatPlace | 'own', string, string?]>([
  ['an opponent', duel, 'top', 'Tião, adversário, 5 peças'],
  ['an opponent on turn', { ...duel, currentPlayerIndex: 1 }, 'top', 'Tião, adversário, 5 peças, na vez'],
  [
    'who would be on turn',
    { ...duel, currentPlayerIndex: 1, status: 'finished' },
    'top',
    'Tião, adversário, 5 peças',
  ],
  ['the viewer on turn', duel, 'own', 'Ana, Você, 4 peças, na vez'],
  ['a nameless partner', pairs, 'top', 'Parceiro, seu parceiro, 2 peças', 'P3, seu parceiro, 2 peças'],
  ['a last tile', pairs, 'right', 'Rui, adversário, 1 peça'],
  ['points', alone, 'left', 'Leo, adversário, 1 de 3 pontos, 1 peça'],
  ['who has left', { ...alone, currentPlayerIndex: 2 }, 'top', 'Bia, Saiu, 2 peças'],
  ['a hand of two', duo, 'left', 'Rui, Mão 2, 4 peças'],
  ['the own first hand', duo, 'own', 'Ana, Você, 3 peças, na vez', 'Ana, Você, Mão 1, 3 peças, na vez'],
  ['the own second hand', duo, 'top', 'Ana, Sua mão 2, 4 peças', 'Ana, Sua mão 2, Mão 2, 4 peças'],
])('speaks of %s', (_, snapshot, place, upright, lying = upright) => {
  expect(spokenSeat(show(snapshot, place, true))).toBe(upright);
  expect(spokenSeat(show(snapshot, place, false))).toBe(lying);
});

test('only the hand in the dock calls the viewer to play', () => {
  const roles = (currentPlayerIndex: number) =>
    (['own', 'top'] as const).map((place) =>
      portraitSeatRoleText(show({ ...duo, currentPlayerIndex }, place, true)),
    );
  expect(roles(0)).toEqual(['Sua vez', 'Sua mão 2']);
  expect(roles(2)).toEqual(['Você', 'Sua mão 2']);
});

test('the viewer is shown as the profile has them', () => {
  const now = readTableNow(normalizeGameState(duel), 'Ana', null);
  const [player] = now.game.players;
  const user = { id: 'Ana', nickname: ' Aninha ', avatar: 'new.png', is_verified_creator: true };
  expect(readOwnSeat(now, player, user, true)).toMatchObject({
    name: 'Aninha',
    player: { avatarUrl: 'new.png', is_verified_creator: true },
  });
  expect(readOwnSeat(now, { ...player, name: ' ' }, { id: 'Ana', nickname: '' }, true).name).toBe('Você');
});
