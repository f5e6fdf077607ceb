import type { GamePlayer, GameSnapshot } from '../../src/table/rules/types';
import { settings } from '../settings';
import type { Match } from './match';
import { teamOfSeat } from './round';
import { reais } from '../money/reais';

function seatView(match: Match, seat: number, viewerId: string): Partial<GamePlayer> {
  const { seats, rules, round, forfeits, turnClock, absences } = match;
  const { id, name, avatarUrl, title, badge, nameGlow, tilePlacementFx, winAnimation, standing, isBot } =
    seats[seat];
  const forfeitReason = forfeits.get(id);
  const hand = forfeitReason ? [] : round.hands[seat];
  return {
    userId: id,
    name,
    avatarUrl,
    title,
    badge,
    nameGlow,
    tilePlacementFx,
    winAnimation,
    ...standing,
    isBot,
    seat,
    team: teamOfSeat(rules.mode, seat),
    hand: id === viewerId ? hand : hand.map(() => null),
    connected: !absences.has(id),
    timeReserveMsRemaining: turnClock.reserveMs(id),
    ...(rules.mode === 'DOUBLES_SOLO' && { handSlot: seat < 2 ? 1 : 2 }),
    ...(forfeitReason && { controller: 'OUT', forfeitReason }),
  };
}

/** All that a viewer may see of the table, and nothing else: of hidden tiles only how many there are. */
export function tableView(match: Match, viewerId: string): GameSnapshot {
  const { id, rules, seats, round, turnClock, absences, winnerTeam } = match;
  const { mode, variant, canDraw, targetScore, betCents } = rules;
  const isPlaying = match.stage === 'playing';
  const { leftOpen, rightOpen, topOpen, bottomOpen, board, firstPlayMade } = round;
  return {
    gameId: id,
    id,
    seq: match.seq,
    serverNow: match.now(),
    mode,
    variant,
    rules: { mode, canDraw, playerCount: seats.length, targetScore },
    players: seats.map((_, seat) => seatView(match, seat, viewerId)),
    board,
    leftOpen,
    rightOpen,
    topOpen,
    bottomOpen,
    firstPlayMade,
    requiredFirstTile: match.isTurnOf(viewerId) ? round.requiredFirstTile : undefined,
    // Without drawing the rest of the tiles is out of the round.
    boneyard: canDraw ? round.boneyard.map(() => null) : [],
    // While a round's result stands, it is nobody's turn.
    currentPlayerIndex: isPlaying ? round.turn : -1,
    turnCount: round.turnCount,
    ...(isPlaying && {
      turnStartedAt: turnClock.startedAt,
      turnDeadlineAt: turnClock.deadlineAt,
      turnClockPhase: turnClock.phase,
    }),
    matchTimeClock: {
      version: 1,
      timeReserveSecondsPerMatch: settings.timeReserveMs / 1000,
      turnTimeoutSeconds: settings.turnMs / 1000,
    },
    status: 'playing',
    matchScores: match.scores,
    roundNumber: match.roundNumber,
    targetScore,
    ...(winnerTeam !== null && { matchWinnerTeam: winnerTeam }),
    ...(winnerTeam !== null && mode === 'FFA_4P' && { matchWinnerId: seats[winnerTeam - 1].id }),
    betAmount: reais(betCents),
    disconnectGraceSeconds: absences.graceMs / 1000,
    disconnectedUserIds: Object.keys(absences.deadlines()),
    disconnectedGraceDeadlines: absences.deadlines(),
  };
}
