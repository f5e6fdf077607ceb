import { formatHowToEarnRows } from './howToEarn';

test('a line is known by what it mentions, and what is still to come gives none', () => {
  const rows = formatHowToEarnRows([
    'Conquistas: cada uma paga uma vez por conta.',
    'A LIGA DO MÊS paga pela classificação.',
    'Torneios pagos premiam o campeão.',
    'Torneios também, quando a distribuição começar.',
    'Liga do mês: Somente se a premiação estiver ativa.',
    'Jogue todo dia!',
    '',
  ]);
  expect(rows.map(({ title }) => title)).toEqual(['Conquistas', 'Liga do mês', 'Torneios']);
});
