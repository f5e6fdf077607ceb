export interface HowToEarnRow {
  source: 'achievements' | 'league' | 'tournaments';
  title: string;
  text: string;
}

const ACHIEVEMENTS: HowToEarnRow = {
  source: 'achievements',
  title: 'Conquistas',
  text: 'Complete conquistas e ganhe moedas.',
};
const LEAGUE: HowToEarnRow = {
  source: 'league',
  title: 'Liga do mês',
  text: 'Ganhe moedas pela sua classificação mensal.',
};
const TOURNAMENTS: HowToEarnRow = {
  source: 'tournaments',
  title: 'Torneios',
  text: 'Seja campeão de um torneio pago com participantes suficientes para ganhar moedas.',
};

/** What the server says of sources that are still to come. */
const UPCOMING = /quando a distribuição|somente se a premiação/i;

function rowOf(line: string): HowToEarnRow | null {
  if (UPCOMING.test(line)) return null;
  if (line.includes('uma vez por conta')) return ACHIEVEMENTS;
  if (/liga do mês/i.test(line)) return LEAGUE;
  return /torneio/i.test(line) ? TOURNAMENTS : null;
}

/** The server's lines are long, and known by what they mention. */
export const formatHowToEarnRows = (lines: readonly string[]): HowToEarnRow[] =>
  lines.flatMap((line) => rowOf(line) ?? []);
