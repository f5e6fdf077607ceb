import { tournamentResultView } from './resultView';

const view = (params: object) =>
  tournamentResultView({ won: false, prize: 0, isBonus: false, finalPosition: 0, ...params });
const spaced = (text: string) => text.replace(/\s/g, ' ');

test.each<[string, object, object]>([
  [
    'a champion whose opponent never came',
    { won: true, finalPosition: 1, endReason: 'NO_SHOW' },
    {
      drawing: 'trophy',
      title: 'VOCÊ É O CAMPEÃO!',
      detail: 'Adversário não entrou a tempo. Você avançou por W.O.',
      subtitle: undefined,
    },
  ],
  [
    'a champion by lot',
    { finalPosition: 1, endReason: 'DOUBLE_NO_SHOW_FINAL_TIEBREAK' },
    {
      title: 'VOCÊ É O CAMPEÃO!',
      detail: 'Ambos ausentes na final — critério de chave aplicado.',
    },
  ],
  [
    'out without a prize',
    { finalPosition: 5, totalPlayers: 16 },
    {
      drawing: 'skull',
      title: 'Fim de torneio',
      subtitle: 'Você terminou em 5º lugar de 16.',
      position: '5º',
      field: ' / 16',
    },
  ],
  [
    'a place with a prize',
    { finalPosition: 2, prize: 50 },
    {
      drawing: 'silver',
      title: 'Você terminou em 2º lugar',
      subtitle: 'Você terminou em 2º lugar.',
      field: '',
    },
  ],
  [
    'out by the clock, with a prize',
    { finalPosition: 3, prize: 50, endReason: 'AFK_TIMEOUT' },
    {
      drawing: 'silver',
      title: 'Você foi eliminado por W.O.',
      detail: 'Segundo tempo esgotado na partida.',
      subtitle: undefined,
    },
  ],
  [
    'a reason that says nothing here, and an unknown place',
    { endReason: 'TOURNAMENT_WITHDRAW_WO' },
    { title: 'Fim de torneio', subtitle: 'Você terminou em — lugar.', position: '—', detail: undefined },
  ],
])('%s', (_, params, expected) => {
  const result = view(params);
  const shown = { detail: undefined, subtitle: undefined, ...result, title: spaced(result.title) };
  expect(shown).toMatchObject(expected);
});
