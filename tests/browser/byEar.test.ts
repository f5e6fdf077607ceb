import type { Page } from 'playwright-core';
import type { Match } from '../../backend/match/match';
import { seededRandom } from '../../backend/seededRandom';
import type { GameMode } from '../../src/utils/gameModes';
import { hurryUntil, runApp, type RunningApp } from './openApp';
import { playableTile, TILE } from './playMatch';
import { listen } from './screenReader';

/** Deals short matches in which players pass. */
const SEED = 2;

let app: RunningApp;
beforeAll(async () => {
  app = await runApp({ random: seededRandom(SEED) });
});
afterAll(() => app.close());

/** All that happens at the table, in the words that the viewer is to hear; written down by the table itself. */
function keepRecord(match: Match, viewerId: string): readonly string[] {
  const record: string[] = [];
  const { play, pass } = match;
  const people = match.people().map(({ id, name }) => ({ id, name: id === viewerId ? 'Você' : name }));
  const nameOf = (playerId: string) => people.find(({ id }) => id === playerId)!.name;
  const write = (move: string) => {
    record.push(move);
    if (match.stage === 'playing') return;
    const scores = people
      .sort((a, b) => Number(b.id === viewerId) - Number(a.id === viewerId))
      .map(({ id, name }) => `${name} ${match.scores[match.teamOf(id)]}`);
    record.push(`Placar: ${scores.join(', ')}.`);
  };
  match.play = (playerId, request) => {
    const answer = play.call(match, playerId, request);
    const { leftOpen, rightOpen, board } = match.round;
    const [a, b] = board.at(-1)?.tile ?? [];
    const tile = a === b ? `a carroça de ${a}` : `${a} e ${b}`;
    if (answer.ok) write(`${nameOf(playerId)} jogou ${tile}. Pontas ${leftOpen} e ${rightOpen}.`);
    return answer;
  };
  match.pass = (playerId, seat) => {
    const { turnCount } = match.round;
    pass.call(match, playerId, seat);
    if (match.round.turnCount > turnCount)
      write(playerId === viewerId ? 'Sem jogada, você passou.' : `${nameOf(playerId)} passou.`);
  };
  return record;
}

const RECORDED = /Sem jogada, você passou\.|\S+ passou\.|\S+ jogou [^.]+\. Pontas [^.]+\.|Placar: [^.]+\./g;

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

/** Knows of the board only what has been said of it. */
async function playByEar(page: Page, heard: string): Promise<void> {
  // The turn is told a moment before the tiles are free.
  await hurryUntil(page, () => playableTile(page).isVisible());
  const round = heard.slice(heard.lastIndexOf('Rodada'));
  const ends =
    round
      .match(/Pontas \d e \d/g)
      ?.at(-1)
      ?.match(/\d/g) ?? [];
  const hand = await button(page, TILE).evaluateAll((tiles) =>
    tiles.map((tile) => tile.getAttribute('aria-label')!),
  );
  const isOffered = (name: string) => !name.endsWith('não pode ser jogada agora');
  if (ends.length > 0)
    expect(hand.filter(isOffered)).toEqual(hand.filter((name) => ends.some((end) => name.includes(end))));

  const tile = hand.find(isOffered)!;
  await button(page, tile).press('Enter');
  expect(await button(page, tile).getAttribute('aria-pressed')).toBe('true');
  // The keys go on at a place for the tile, and then in the hand.
  const focused = page.locator(':focus');
  expect(await focused.getAttribute('aria-label')).toMatch(
    ends.length > 0 ? /^Jogar na ponta \d/ : /^Jogar$/,
  );
  await page.keyboard.press('Enter');
  if (hand.length > 1) await focused.and(button(page, TILE)).waitFor();
}

test.each<[GameMode, number]>([
  ['INDIVIDUAL_1V1', 3],
  ['FFA_4P', 1],
])('a whole match, %s, is played by ear alone', async (mode, targetScore) => {
  const { page, playerId } = await app.visitAs(`Ana${targetScore}`, 1000);
  const words = await listen(page);
  // It is paid, so that it begins only when the player is there to hear it.
  const match = { mode, targetScore, betAmount: 5, players: [playerId], fill: 'house' } as const;
  const record = keepRecord(app.service.matches.start(match), playerId);

  const heard = () => words.join(' ');
  const turnsTold = () => heard().split('Sua vez.').length - 1;
  const isOver = () => heard().includes('venceu a partida.');
  for (let turns = 1; !isOver(); turns += 1) {
    await hurryUntil(page, async () => turnsTold() >= turns || isOver());
    if (!isOver()) await playByEar(page, heard());
  }
  expect(heard().match(RECORDED)).toEqual(record);
  await page.getByRole('dialog', { name: /^(VITÓRIA|Derrota)$/ }).waitFor();
  await button(page, 'Voltar ao menu').click();
  await button(page, 'Menu').waitFor();
});
