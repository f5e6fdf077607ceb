import type { QueueParams } from '../../../store/game.store';
import { normalizeGameMode } from '../../../utils/gameModes';
import type { GameResult } from '../../rules/resultTypes';
import type { TableRules } from '../../rules/types';

/** Only a paid match of the public queue, between people. */
export function canOfferCasualPaidPlayAgain(result: GameResult | null): result is GameResult {
  if (!result || result.tournamentId || result.isPrivate || result.socialChallenge) return false;
  const people = (result.players ?? []).filter(({ isBot }) => !isBot);
  return Number(result.betAmount ?? 0) > 0 && people.length >= 2;
}

/** The same mode and stake once more; null when the match cannot be played again. */
export function playAgainParamsFromResult(
  result: GameResult | null,
  lastQueue: QueueParams | null,
  tableRules: TableRules | undefined,
): QueueParams | null {
  if (!canOfferCasualPaidPlayAgain(result)) return null;
  const mode = normalizeGameMode(result.mode) ?? lastQueue?.mode;
  if (!mode) return null;
  const wanted = { mode, betAmount: Number(result.betAmount) };
  if (mode !== 'INDIVIDUAL_1V1') return wanted;
  const rules = [tableRules, result.rules].find((known) => known?.mode === mode);
  return { ...wanted, allowPieceDraw: (rules ? rules.canDraw : lastQueue?.allowPieceDraw) === true };
}
