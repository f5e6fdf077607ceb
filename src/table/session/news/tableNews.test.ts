import { normalizeGameState } from '../../rules/normalizeGameState';
import type { RoundBanner } from '../../rules/resultTypes';
import type { BoardEntry, GameSnapshot, GameState, Hand } from '../../rules/types';
import { roundNews, tableNews } from './tableNews';

const TILES = [null, null, null, null, null];
const DOUBLE: BoardEntry = { tile: [6, 6], side: 'left', flipped: false };
const LEFT: BoardEntry = { tile: [4, 6], side: 'left', flipped: false };
const RIGHT: BoardEntry = { tile: [6, 2], side: 'right', flipped: false };

/** The viewer is "me", at the first seat. The others hold hidden tiles, as many as told. */
function table(own: Hand, others: Record<string, number>, snapshot: GameSnapshot = {}): GameState {
  const hands = [own, ...Object.values(others).map((count) => TILES.slice(0, count))];
  const players = ['me', ...Object.keys(others)].map((name, seat) => ({
    userId: name,
    name,
    seat,
    team: seat + 1,
    hand: hands[seat],
  }));
  const mode = players.length > 2 ? 'FFA_4P' : 'INDIVIDUAL_1V1';
  return normalizeGameState({ id: 'g1', mode, rules: { canDraw: false }, players, ...snapshot });
}

const news = (before: GameState | null, after: GameState) => tableNews(before, after, 'me');

test('each move is told with the new ends, and whose turn it is when that is the viewer', () => {
  const opening = table([[6, 2]], { Jorge: 3 }, { currentPlayerIndex: 1 });
  const answer = table([[6, 2]], { Jorge: 2 }, { currentPlayerIndex: 0, turnCount: 1, board: [DOUBLE] });
  const played = table([], { Jorge: 2 }, { currentPlayerIndex: 1, turnCount: 2, board: [DOUBLE, RIGHT] });
  expect(news(null, opening)).toBe('Rodada 1. Jorge começa.');
  expect(news(opening, answer)).toBe('Jorge jogou a carroça de 6. Pontas 6 e 6. Sua vez.');
  expect(news(answer, played)).toBe('Você jogou 6 e 2. Pontas 6 e 2.');
  expect(news(played, { ...played, turnClockPhase: 'reserve' })).toBe('');
});

test.each<[string, Hand, string]>([
  ['can do nothing', [[1, 1]], 'Sem jogada, você passou.'],
  ['has let the time run out', [[6, 2]], 'Você passou.'],
])('a viewer who %s is told of the pass, but of no turn of theirs before', (_, hand, pass) => {
  const board = { board: [DOUBLE] };
  const own = table(hand, { Jorge: 2 }, { ...board, turnCount: 1, currentPlayerIndex: 0 });
  const theirs = table(hand, { Jorge: 2 }, { ...board, turnCount: 2, currentPlayerIndex: 1 });
  const back = table(hand, { Jorge: 2 }, { ...board, turnCount: 3, currentPlayerIndex: 0 });
  expect(news(own, theirs)).toBe(pass);
  const hasPlay = pass === 'Você passou.';
  expect(news(theirs, back)).toBe(`Jorge passou.${hasPlay ? ' Sua vez.' : ''}`);
});

describe('turns that a break of the line has hidden', () => {
  const before = table([[4, 5]], { Ana: 3, Bia: 3, Caio: 3 }, { board: [DOUBLE], currentPlayerIndex: 1 });
  const later = (hands: Record<string, number>, snapshot: GameSnapshot) =>
    table([[4, 5]], hands, { currentPlayerIndex: 0, turnCount: 3, ...snapshot });

  test('are told one by one, each with its player', () => {
    const after = later({ Ana: 2, Bia: 3, Caio: 2 }, { board: [DOUBLE, LEFT, RIGHT] });
    expect(news(before, after)).toBe('Ana jogou 4 e 6. Bia passou. Caio jogou 6 e 2. Pontas 4 e 2. Sua vez.');
  });

  test('leave the ends and the turn when nobody can say who did what', () => {
    const board = [DOUBLE, LEFT, RIGHT];
    const after = later({ Ana: 2, Bia: 3, Caio: 2 }, { board, turnCount: 7 });
    expect(news(before, after)).toBe('Pontas 4 e 2. Sua vez.');
  });
});

test('who leaves on their turn has not passed', () => {
  const hands = { Ana: 3, Bia: 3, Caio: 3 };
  const before = table([[1, 1]], hands, { board: [DOUBLE], currentPlayerIndex: 1 });
  const after = table(
    [[1, 1]],
    { ...hands, Ana: 0 },
    { board: [DOUBLE], currentPlayerIndex: 2, turnCount: 1 },
  );
  after.players[1].controller = 'OUT';
  expect(news(before, after)).toBe('');
});

test('drawn tiles are told, the own ones by their numbers', () => {
  const drawing = (own: Hand, jorge: number, left: number, currentPlayerIndex: number) =>
    table(
      own,
      { Jorge: jorge },
      {
        board: [DOUBLE],
        boneyard: TILES.slice(0, left),
        rules: { canDraw: true },
        currentPlayerIndex,
      },
    );
  expect(
    news(
      drawing([[1, 1]], 2, 3, 0),
      drawing(
        [
          [1, 1],
          [3, 5],
        ],
        2,
        2,
        0,
      ),
    ),
  ).toBe('Você comprou 3 e 5.');
  expect(news(drawing([[1, 1]], 2, 3, 1), drawing([[1, 1]], 3, 2, 1))).toBe('Jorge comprou.');
});

test('a duo table names the hand', () => {
  const duo = (currentPlayerIndex: number, turnCount: number, board: BoardEntry[], counts: number[]) => {
    const hands: Hand[] = [[[6, 2]], TILES.slice(0, counts[0]), [[6, 5]], TILES.slice(0, counts[1])];
    const players = hands.map((hand, seat) => ({
      userId: seat % 2 ? 'Jorge' : 'me',
      name: 'Jorge',
      seat,
      hand,
    }));
    return normalizeGameState({
      id: 'g1',
      mode: 'DOUBLES_SOLO',
      players,
      board,
      currentPlayerIndex,
      turnCount,
    });
  };
  const first = duo(1, 0, [], [3, 3]);
  const second = duo(2, 1, [DOUBLE], [2, 3]);
  expect(news(first, second)).toBe('Jorge jogou a carroça de 6 com a mão 1. Pontas 6 e 6. Sua vez, mão 2.');
  expect(news(duo(3, 2, [DOUBLE], [2, 3]), duo(0, 3, [DOUBLE], [2, 3]))).toBe(
    'Jorge passou com a mão 2. Sua vez, mão 1.',
  );
});

test.each<[string, Partial<RoundBanner>, string]>([
  [
    'won',
    { winnerId: 'Jorge', points: 2, winType: 'carroca' },
    'Jorge bateu, carroça: 2 pontos. Placar: Você 1, Jorge 2.',
  ],
  [
    'blocked',
    { winnerId: 'me', winnerTeam: 1, blocked: true },
    'Jogo trancado. Você venceu: 1 ponto. Placar: Você 1, Jorge 2.',
  ],
  ['tied', { blocked: true }, 'Jogo trancado. Empate, ninguém pontua. Placar: Você 1, Jorge 2.'],
  [
    'the last',
    { winnerId: 'me', matchOver: true },
    'Você bateu, simples: 1 ponto. Placar: Você 1, Jorge 2. Você venceu a partida.',
  ],
])('a round that is %s', (_, parts, text) => {
  const banner = { winnerTeam: null, winnerId: null, winType: 'simples', points: 1, ...parts };
  const { players } = table([], { Jorge: 2 });
  expect(roundNews({ ...banner, matchScores: { 1: 1, 2: 2 } } as RoundBanner, players, 'me')).toBe(text);
});
