import { isDoublesSoloMode, isFfaMode } from '../../utils/gameModes';
import { asFinite, asList, asRecord, asText } from '../../utils/readFields';
import { validFfaRoster } from './ffaSeats';
import { ffaSeatLeft } from './ffaStandings';
import { asNumber, normalizePlayer, readIdentity } from './normalizePlayer';
import type {
  BoardEntry,
  GamePlayer,
  GameSnapshot,
  GameState,
  MatchTimeClock,
  Scores,
  TableRules,
  Tile,
} from './types';

const FULL_HAND = 6;

const tileCount = ({ hand }: GamePlayer): number => hand.filter(Boolean).length;

const rosterSize = (rules: TableRules | undefined): number =>
  [2, 3, 4].find((count) => count === rules?.playerCount) ?? 4;

/**
 * The whole table from one snapshot. What a snapshot leaves out comes from the previous record:
 * some fields for the match, some only within the round.
 */
export function normalizeGameState(snapshot: GameSnapshot | null, previous?: GameState | null): GameState {
  const sent = snapshot ?? {};
  const sentRules = (sent.rules ?? undefined) as TableRules | undefined;
  const mode = String(sent.mode ?? sentRules?.mode ?? previous?.mode ?? '');
  const isFfa = isFfaMode(mode);
  const isDuo = isDoublesSoloMode(mode);

  const id = String(sent.id ?? previous?.id ?? '');
  const roundNumber = asNumber(sent.roundNumber, previous?.roundNumber ?? 1);
  const isSameRound = previous?.id === id && previous.roundNumber === roundNumber;
  const rules = sentRules ?? (isFfa || isSameRound ? previous?.rules : undefined);

  const board = asList<BoardEntry>(sent.board);
  const firstPlayMade = Boolean(sent.firstPlayMade);
  const status = String(sent.status ?? 'playing');
  const isOpeningDeal = isSameRound && status === 'playing' && !firstPlayMade && board.length === 0;

  const players = asList<unknown>(sent.players).map((entry, index) => {
    const { userId, seat } = readIdentity(entry, index);
    // A duo player holds two seats, each with a hand and looks of its own.
    const before = previous?.players.find((one) => (isDuo ? one.seat === seat : one.userId === userId));
    const player = normalizePlayer(entry, index, before, isFfa);
    // The server may open a round with snapshots that still lack the hands.
    const lacksHand = isOpeningDeal && !ffaSeatLeft(player.controller) && tileCount(player) === 0;
    return lacksHand && before && tileCount(before) >= FULL_HAND ? { ...player, hand: before.hand } : player;
  });

  const ffaScores = (): Scores => {
    const known = previous?.id === id ? previous.matchScores : {};
    const scores = asRecord(sent.matchScores);
    return Object.fromEntries(players.map(({ team }) => [team, asNumber(scores[team], known[team] ?? 0)]));
  };

  /** A free-for-all forgets its winner with the round, and when the server says null. */
  const winnerField = (before: unknown, ...fields: string[]): unknown => {
    const values = fields.map((field) => sent[field]).filter((value) => value !== undefined);
    if (!isFfa) return values.find((value) => value !== null) ?? before;
    return values.length === 0 && isSameRound ? before : values[0];
  };

  const sentTarget = isFfa
    ? (sentRules?.targetScore ?? sent.targetScore)
    : (sent.targetScore ?? sentRules?.targetScore);
  const { requiredFirstTile, turnClockPhase, matchTimeClock } = sent;

  return {
    id,
    mode,
    variant: String(sent.variant ?? previous?.variant ?? ''),
    players,
    board,
    leftOpen: asNumber(sent.leftOpen, -1),
    rightOpen: asNumber(sent.rightOpen, -1),
    topOpen: asFinite(sent.topOpen),
    bottomOpen: asFinite(sent.bottomOpen),
    currentPlayerIndex: asNumber(sent.currentPlayerIndex, 0),
    turnCount: asNumber(sent.turnCount, 0),
    status,
    turnStartedAt: asFinite(sent.turnStartedAt),
    turnDeadlineAt: asFinite(sent.turnDeadlineAt),
    turnClockPhase: turnClockPhase === 'turn' || turnClockPhase === 'reserve' ? turnClockPhase : undefined,
    matchTimeClock: asRecord(matchTimeClock).version === 1 ? (matchTimeClock as MatchTimeClock) : undefined,
    boneyard: asList(sent.boneyard),
    firstPlayMade,
    requiredFirstTile:
      Array.isArray(requiredFirstTile) && requiredFirstTile.length === 2
        ? (requiredFirstTile as unknown as Tile)
        : undefined,
    matchScores: isFfa
      ? ffaScores()
      : ((sent.matchScores ?? previous?.matchScores ?? { 1: 0, 2: 0 }) as Scores),
    roundNumber,
    targetScore: asNumber(sentTarget, previous?.targetScore ?? (isFfa ? 3 : 6)),
    matchWinnerTeam: asFinite(winnerField(previous?.matchWinnerTeam, 'matchWinnerTeam')),
    matchWinnerId: isFfa ? asText(winnerField(previous?.matchWinnerId, 'matchWinnerId')) : undefined,
    winnerId: asText(winnerField(previous?.winnerId, 'winnerId', 'winner_id')),
    winnerTeam: asFinite(winnerField(previous?.winnerTeam, 'winnerTeam', 'winning_team')),
    rules,
    needsResync: isFfa ? !validFfaRoster(players, rosterSize(rules)) : undefined,
  };
}
