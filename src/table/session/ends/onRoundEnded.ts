import { recordTableEvent } from '../../../services/diagnostics/tableTelemetry';
import { useGameStore } from '../../../store/game.store';
import { sfx } from '../../../theme/sound/sfx';
import {
  buildPresentationEndsAt,
  remainingPresentationMs,
  syncedServerNowMs,
} from '../../motion/roundPacing';
import { readWinAnimationRef } from '../../motion/winAnimationRef';
import type { RoundBanner } from '../../rules/resultTypes';
import { guardTableCallback } from '../tableGuards';
import type { GameTable } from '../gameTable';
import { readTable } from '../readTable';
import { presentTiles } from '../tilePresentation';
import { gameEndedAppliesToScreen } from './eventsForThisTable';

type RoundEnded = Partial<RoundBanner> & { gameId?: unknown; seq?: unknown };

const roundNumberOf = ({ roundNumber }: RoundEnded): number =>
  typeof roundNumber === 'number' ? roundNumber : 0;

function batidaEventKey(gameId: string, event: RoundEnded): string {
  const { winEventKey, winnerId, winType } = event;
  return winEventKey || [gameId, roundNumberOf(event), winnerId ?? 'none', winType ?? 'none'].join(':');
}

function buildBanner(table: GameTable, event: RoundEnded): RoundBanner {
  const { blocked = false, matchOver = false } = event;
  const lastEntry = readTable(table).game?.board.at(-1);
  const startedAt = event.presentationStartedAt ?? syncedServerNowMs(useGameStore.getState().serverOffsetMs);
  return {
    mode: event.mode,
    roundNumber: roundNumberOf(event),
    winnerTeam: event.winnerTeam ?? null,
    winnerId: event.winnerId ?? null,
    winType: event.winType ?? 'simples',
    points: event.points ?? 0,
    matchScores: event.matchScores ?? {},
    targetScore: event.targetScore ?? 0,
    matchOver,
    matchWinnerTeam: event.matchWinnerTeam ?? null,
    matchWinnerId: event.matchWinnerId ?? null,
    neutralOut: event.neutralOut === true,
    blocked,
    playerPips: event.playerPips,
    playerHands: event.playerHands,
    blockedResolution: event.blockedResolution ?? null,
    winningTile: (!blocked && lastEntry?.tile) || null,
    presentationStartedAt: startedAt,
    presentationEndsAt: event.presentationEndsAt ?? buildPresentationEndsAt(blocked, matchOver, startedAt),
    winEventKey: batidaEventKey(table.gameId, event),
    winAnimation: readWinAnimationRef(event.winAnimation),
  };
}

/** The last tiles are still landing: the result waits for them. */
function showWhenSettled(table: GameTable, { points }: RoundBanner): void {
  const { state, ends } = table;
  const show = () => {
    state.setState({ isSettling: false });
    if (points > 0) guardTableCallback('sound', () => sfx.score())();
  };
  const waitMs = presentTiles(table, (plays) => plays.settleForRoundEnd()) ?? 0;
  state.setState({ isSettling: waitMs > 0 });
  if (waitMs > 0) ends.settleTimer.arm(show, waitMs);
  else show();
}

/** "game:round_ended": shows the result until the next deal. */
export function onRoundEnded(table: GameTable, event: RoundEnded): void {
  const { gameId, snapshots, link, ends } = table;
  if (!gameEndedAppliesToScreen(gameId, event)) return;
  const endedRound = roundNumberOf(event);
  void recordTableEvent('round_ended', { gameId, round: endedRound, seq: event.seq });
  const store = useGameStore.getState();
  // Late, it must not bring back what the next round, or the end of the match, has replaced.
  const isOver = (endedRound > 0 && endedRound < snapshots.highestRound) || store.gameResult !== null;
  if (isOver || store.roundBanner?.winEventKey === batidaEventKey(gameId, event)) return;

  snapshots.highestRound = Math.max(snapshots.highestRound, endedRound);
  const banner = buildBanner(table, event);
  store.setRoundBanner(banner);
  showWhenSettled(table, banner);
  const { presentationEndsAt } = banner;
  ends.bannerTimer.arm(
    () => useGameStore.getState().setRoundBanner(null),
    remainingPresentationMs(presentationEndsAt, Date.now(), store.serverOffsetMs),
  );
  link.fullSync?.scheduleNextRoundWatch({
    endedRound,
    presentationEndsAt,
    getCurrentRound: () => snapshots.highestRound,
  });
}
