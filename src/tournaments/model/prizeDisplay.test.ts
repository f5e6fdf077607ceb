import { tournamentWith } from '../../../tests/helpers/tournamentWith';
import { tournamentCardPrizePanel } from '../list/cardPrizePanel';
import { cosmeticPrizeLines } from './cosmeticPrizes';
import { buildTournamentPrizeDisplay, tournamentPrizeBonusNote } from './prizeDisplay';

const title = { id: 't', category: 'TITLE', name: 'Rei' };
const badge = { id: 'b', category: 'BADGE', name: 'Pioneiro' };
const thing = { id: 'c', category: 'HAT', name: 'Chapéu' };
/** `formatBrl` writes a space that does not break. */
const plain = (value: unknown) => JSON.parse(JSON.stringify(value).replaceAll('\u00A0', ' ')) as unknown;

test.each([
  [
    'a promised amount, with an item',
    { initial_prize_pool: 100, champion_cosmetic: title },
    { kind: 'fixed', heading: 'PRÊMIO', value: 'R$ 100,00' },
    { figure: 'R$ 100,00', isMoney: true, items: ['Título Rei'], headline: 'R$ 100,00' },
  ],
  [
    'a share of entries that nobody has paid yet',
    {},
    { kind: 'percent_zero', value: '88% DAS INSCRIÇÕES', hint: 'Aumenta a cada jogador inscrito' },
    { figure: '88% DAS INSCRIÇÕES', isMoney: false, headline: '88% DAS INSCRIÇÕES' },
  ],
  [
    'a share of those so far: what the server shows comes before what was collected',
    { current_players: 3, prize_pool: 30, displayed_prize: 27 },
    { kind: 'percent_pool', heading: 'PRÊMIO ATUAL', value: 'R$ 27,00', hint: '88% das inscrições' },
    { figure: 'R$ 27,00', heading: 'PRÊMIO ATUAL' },
  ],
  [
    'what was collected from players who have gone',
    { prize_pool: 30 },
    { kind: 'percent_pool', value: 'R$ 30,00' },
    { figure: 'R$ 30,00' },
  ],
  [
    'a shown amount without players',
    { displayed_prize: 40 },
    { kind: 'percent_zero' },
    { figure: 'R$ 40,00', isMoney: true },
  ],
  [
    'two items',
    { champion_cosmetic: title, participant_cosmetic: badge },
    { kind: 'cosmetic_only', value: 'Cosmético' },
    { figure: null, items: ['Campeão: Rei', 'Todos: Pioneiro'], headline: 'Prêmios cosméticos' },
  ],
  [
    'one item',
    { participant_cosmetic: badge },
    { kind: 'cosmetic_only' },
    { figure: null, items: ['Insígnia Pioneiro'], headline: 'Insígnia Pioneiro' },
  ],
  [
    'a bonus',
    { initial_prize_pool: 50, prize_type: 'BONUS' },
    { kind: 'fixed', value: 'R$ 50,00 bônus' },
    { figure: 'R$ 50,00', showBonusBadge: true },
  ],
])('%s', (_, fields, display, panel) => {
  const tournament = tournamentWith(fields);
  expect(plain(buildTournamentPrizeDisplay(tournament, 12.5))).toMatchObject(display);
  expect(plain(tournamentCardPrizePanel(tournament, 12.5))).toMatchObject(panel);
});

test('a bonus prize says how much has to be played for it', () => {
  const bonus = { prize_type: 'BONUS', prize_rollover_times: 3 };
  expect(plain(tournamentPrizeBonusNote(tournamentWith({ ...bonus, initial_prize_pool: 50 })))).toBe(
    'Para liberar: R$ 150,00 em inscrições (3x o prêmio).',
  );
  expect(tournamentPrizeBonusNote(tournamentWith(bonus))).toBe(
    'Para liberar: jogue 3x o valor do prêmio em inscrições.',
  );
  expect(tournamentPrizeBonusNote(tournamentWith({ initial_prize_pool: 50 }))).toBeNull();
});

test.each([
  [{ initial_prize_pool: 100, champion_cosmetic: title }, ['1º lugar: R$ 100,00 + título Rei']],
  [
    { initial_prize_pool: 100, prize_type: 'BONUS', champion_cosmetic: title, participant_cosmetic: badge },
    ['1º lugar: R$ 100,00 bônus + título Rei', 'Todos os participantes: insígnia Pioneiro'],
  ],
  [{ champion_cosmetic: thing }, ['1º lugar: item Chapéu']],
  [{ initial_prize_pool: 100, champion_vip_days: 7 }, []],
])('items are named with who gets them: %j', (fields, texts) => {
  const { lines } = cosmeticPrizeLines(tournamentWith(fields));
  expect(plain(lines.map(({ text }) => text))).toEqual(texts);
});
