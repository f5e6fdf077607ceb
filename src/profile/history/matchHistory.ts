import { dateAndMinute } from '../../utils/clockTexts';
import { formatBrl } from '../../utils/formatBrl';
import { modeHistoryLabel, normalizeGameMode } from '../../utils/gameModes';
import { asList, asRecord, asText } from '../../utils/readFields';

export interface HistoryPlayer {
  /** Empty when the server knows none. */
  name: string;
  isVerified: boolean;
}

interface HistorySeat {
  seat: number;
  team: number;
  playerId: string;
  player: HistoryPlayer | null;
}

/** A finished match, as one of its players sees it. Money is in reais, 0 where none moved. */
export interface MatchHistoryEntry {
  id: string;
  result: 'win' | 'loss' | 'none';
  finishedAt: number | null;
  mode: string;
  /** The server's own title. */
  label: string;
  isPrivate: boolean;
  isFree: boolean;
  stake: number;
  entryPaid: number;
  payout: number;
  endReason: string;
  forfeitReason: string;
  /** By the number of the team. */
  scores: Partial<Record<number, number>> | null;
  /** Null for somebody who is not known any more. */
  opponents: (HistoryPlayer | null)[];
  /** All who sat there, by seat. */
  seats: HistorySeat[];
}

export interface MatchHistoryRecord extends MatchHistoryEntry {
  refunded: number;
  partners: (HistoryPlayer | null)[];
}

export interface MatchHistoryPage {
  games: MatchHistoryEntry[];
  hasMore: boolean;
}

const readPlayer = (value: unknown): HistoryPlayer | null => {
  if (value === null) return null;
  const { nickname, name, is_verified_creator } = asRecord(value);
  return { name: asText(nickname) || asText(name) || '', isVerified: is_verified_creator === true };
};

const readSeats = (value: unknown): HistorySeat[] =>
  asList(value)
    .map((entry) => {
      const { seat, team, user, userId } = asRecord(entry);
      return {
        seat: Number(seat) || 0,
        team: Number(team) || 0,
        playerId: asText(userId) ?? '',
        player: readPlayer(user),
      };
    })
    .sort((one, other) => one.seat - other.seat);

const readScores = (value: unknown): MatchHistoryEntry['scores'] =>
  typeof value === 'object' && value
    ? Object.fromEntries(Object.entries(value).map(([team, points]) => [team, Number(points) || 0]))
    : null;

/** Null for what cannot be opened again: the id is missing. */
function readEntry(value: unknown): MatchHistoryEntry | null {
  const game = asRecord(value);
  const id = asText(game.id);
  if (!id) return null;
  return {
    id,
    result: game.result === 'win' || game.result === 'loss' ? game.result : 'none',
    finishedAt: Date.parse(asText(game.finished_at) ?? '') || null,
    mode: asText(game.mode) ?? '',
    label: asText(game.history_label) ?? '',
    isPrivate: game.is_private === true,
    isFree: game.is_free === true,
    stake: Number(game.bet_amount) || 0,
    entryPaid: Number(game.entry_paid) || 0,
    payout: Number(game.payout) || 0,
    endReason: asText(game.end_reason) ?? '',
    forfeitReason: asText(game.my_forfeit_reason) ?? '',
    scores: readScores(game.match_scores),
    opponents: asList(game.opponents).map(readPlayer),
    seats: readSeats(game.players),
  };
}

export function readMatchHistoryPage(reply: unknown): MatchHistoryPage {
  const { games, hasMore } = asRecord(reply);
  return { games: asList(games).flatMap((game) => readEntry(game) ?? []), hasMore: hasMore === true };
}

export function readMatchHistoryRecord(reply: unknown): MatchHistoryRecord | null {
  const { game } = asRecord(reply);
  const entry = readEntry(game);
  if (!entry) return null;
  const { refunded, partner } = asRecord(game);
  return { ...entry, refunded: Number(refunded) || 0, partners: asList(partner).map(readPlayer) };
}

/** What the app has of the history. */
export interface MatchHistory {
  games: MatchHistoryEntry[];
  hasMore: boolean;
  /** The last page that is in it. */
  page: number;
}

/** A match that ends meanwhile moves all others on by one: some come twice. */
const joinGames = (games: MatchHistoryEntry[], older: MatchHistoryEntry[]): MatchHistoryEntry[] => {
  const known = new Set(games.map(({ id }) => id));
  return [...games, ...older.filter(({ id }) => !known.has(id) && known.add(id))];
};

export const withNextPage = (history: MatchHistory, { games, hasMore }: MatchHistoryPage): MatchHistory => ({
  games: joinGames(history.games, games),
  hasMore,
  page: history.page + 1,
});

/** The first page anew. Older matches stay, unless so many came that some between may be missing. */
export function withFirstPage(history: MatchHistory, { games, hasMore }: MatchHistoryPage): MatchHistory {
  const first = new Set(games.map(({ id }) => id));
  if (!history.games.some(({ id }) => first.has(id)))
    return { games: joinGames([], games), hasMore, page: 1 };
  return { ...history, games: joinGames(games, history.games) };
}

/** The title of a mode that the app does not know is the caller's. */
export function historyTitle(
  { isPrivate, label, mode }: Pick<MatchHistoryEntry, 'isPrivate' | 'label' | 'mode'>,
  unknownMode = mode,
): string {
  if (isPrivate || label) return label || 'Partida privada grátis';
  return normalizeGameMode(mode) === mode ? modeHistoryLabel(mode) : unknownMode || 'Partida';
}

type Ending = Pick<MatchHistoryEntry, 'result' | 'endReason' | 'forfeitReason'>;

const RESULTS = { win: 'Vitória', loss: 'Derrota', none: 'Sem resultado' };
const WALKOVER = /^(LEAVE|DISCONNECT_TIMEOUT|AFK_TIMEOUT)$|^FFA_|NO_SHOW|WO/;

function walkoverText({ result, endReason, forfeitReason }: Ending): string | undefined {
  if (result === 'win') return 'Vitória por W.O.';
  if (result === 'none') return undefined;
  const wasCutOff =
    endReason === 'DISCONNECT_TIMEOUT'
      ? forfeitReason !== 'LEAVE'
      : forfeitReason === 'DISCONNECT' && endReason !== 'AFK_TIMEOUT' && endReason !== 'LEAVE';
  return wasCutOff ? 'Derrota por W.O. (desconexão)' : 'Derrota por W.O.';
}

export function historyResultLabel(ending: Ending): string {
  const { result, endReason, forfeitReason } = ending;
  if (endReason === 'MUTUAL_AGREEMENT') return 'Encerrada por acordo';
  const isWalkover = forfeitReason || WALKOVER.test(endReason);
  return (isWalkover && walkoverText(ending)) || RESULTS[result];
}

export const opponentsLine = ({ opponents }: Pick<MatchHistoryEntry, 'opponents'>): string => {
  const names = opponents.flatMap((player) => player?.name || []);
  return `vs ${names.join(', ') || '—'}`;
};

export const finishedText = ({ finishedAt }: Pick<MatchHistoryEntry, 'finishedAt'>): string =>
  finishedAt === null ? '' : dateAndMinute(finishedAt);

export interface HistorySide {
  name: string;
  points: number;
}

type Played = Pick<MatchHistoryEntry, 'scores' | 'seats'>;

/** The player's points, and the most that others had. Who did not sit there reads those of the teams. */
export function historySides({ scores, seats }: Played, ownId: string | undefined): HistorySide[] {
  const side = (name: string, ...teams: number[]): HistorySide => ({
    name,
    points: Math.max(...teams.map((team) => scores?.[team] ?? 0)),
  });
  const own = seats.find(({ playerId }) => playerId === ownId);
  const others = seats.filter(({ team }) => team !== own?.team);
  if (!own || others.length === 0) return [side('Time 1', 1), side('Time 2', 2)];
  const isPair = seats.some((seat) => seat !== own && seat.team === own.team);
  const rival = others.length > 1 ? 'Adversários' : others[0].player?.name || 'Jogador';
  return [side(isPair ? 'Sua dupla' : 'Você', own.team), side(rival, ...others.map(({ team }) => team))];
}

/** Where all play for themselves: the player first, the others by seat. */
export function historyRows({ scores, seats }: Played, ownId: string | undefined) {
  const isOwn = ({ playerId }: HistorySeat) => playerId === ownId;
  return [...seats.filter(isOwn), ...seats.filter((seat) => !isOwn(seat))].map((seat) => ({
    player: isOwn(seat) && seat.player ? { ...seat.player, name: 'Você' } : seat.player,
    points: scores?.[seat.team] ?? 0,
  }));
}

export interface HistoryFigure {
  label: string;
  value: string;
  tone?: 'won' | 'lost';
}

/** What stands in the boxes of a card. */
export function historyFigures(match: MatchHistoryEntry, ownId?: string): HistoryFigure[] {
  const { result, isPrivate, isFree, stake, entryPaid, payout, scores } = match;
  const entry = isPrivate ? 'Privada grátis' : isFree || stake <= 0 ? 'Grátis' : formatBrl(stake);
  const figures: HistoryFigure[] = [{ label: 'Entrada', value: entry }];
  const points = historySides(match, ownId).map((side) => side.points);
  if (scores) figures.push({ label: 'Placar', value: points.join(' × ') });
  if (payout > 0)
    figures.push({
      label: 'Resultado',
      value: `+ ${formatBrl(payout)}`,
      tone: result === 'win' ? 'won' : undefined,
    });
  else if (result === 'loss' && entryPaid > 0)
    figures.push({ label: 'Resultado', value: `− ${formatBrl(entryPaid)}`, tone: 'lost' });
  return figures;
}

/** What the match cost and brought. */
export function historyMoney(match: MatchHistoryRecord): HistoryFigure[] {
  const { isPrivate, isFree, stake, entryPaid, payout, refunded } = match;
  const entry = isPrivate ? 'Partida privada grátis' : isFree ? 'Grátis' : formatBrl(stake);
  const moved = (label: string, amount: number, tone?: 'won'): HistoryFigure[] =>
    amount > 0 ? [{ label, value: formatBrl(amount), tone }] : [];
  return [
    { label: 'Entrada', value: entry },
    ...moved('Valor debitado', entryPaid),
    ...moved('Prêmio recebido', payout, 'won'),
    ...moved('Reembolso', refunded),
  ];
}

const END_REASONS: ReadonlyMap<string, string> = new Map([
  ['FFA_WO', 'Vitória por W.O.'],
  ['FFA_TOURNAMENT_WO', 'Vitória por W.O.'],
  ['FFA_NO_SHOW_WO', 'Vitória por W.O.'],
  ['FFA_ALL_FORFEITED', 'Cancelada: todos saíram'],
  ['FFA_NO_HUMAN_LEFT', 'Encerrada sem vencedor'],
  ['LEAVE', 'Alguém saiu antes do fim'],
  ['NO_SHOW', 'Alguém não apareceu'],
  ['DISCONNECT_TIMEOUT', 'Conexão perdida'],
  ['AFK_TIMEOUT', 'Tempo esgotado'],
  ['MUTUAL_AGREEMENT', 'Acordo entre os jogadores'],
]);

export const endReasonText = (reason: string): string => END_REASONS.get(reason) ?? reason;
