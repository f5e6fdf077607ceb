import { formatBrl } from '../../src/utils/formatBrl';
import { modeHistoryLabel } from '../../src/utils/gameModes';
import { toCents } from '../money/reais';
import { playableCents } from '../money/stakes';
import type { Service } from '../service';
import { settings } from '../settings';

const payableStakes = ({ ledger }: Service, playerId: string): number[] =>
  settings.stakes.filter((stake) => toCents(stake) <= playableCents(ledger, playerId));

const stakeLabel = (reais: unknown) => (Number(reais) > 0 ? formatBrl(reais) : 'grátis');

const optionOf = (value: string | number, label: string) => `<option value="${value}">${label}</option>`;

/** The part of the inbox page that seats a player against house players. */
export function renderTableSeat(service: Service, playerId: string): string {
  const game = service.gameOf(playerId);
  if (game) return `<p>${modeHistoryLabel(game.mode)}, ${stakeLabel(game.betAmount)}</p>`;
  const modes = settings.gameModes.map((mode) => optionOf(mode, modeHistoryLabel(mode)));
  const stakes = payableStakes(service, playerId).map((stake) => optionOf(stake, stakeLabel(stake)));
  return `<select name="mode" aria-label="Modo">${modes.join('')}</select>
    <select name="stake" aria-label="Entrada">${stakes.join('')}</select>
    <button name="seat">Pôr na mesa</button>`;
}

/** Does nothing unless the button was pressed, for a mode and a stake that the page offers. */
export function takeTableSeat(service: Service, playerId: string, chosen: Record<string, string>): void {
  const mode = settings.gameModes.find((known) => known === chosen.mode);
  const betAmount = payableStakes(service, playerId).find((stake) => String(stake) === chosen.stake);
  const isOffered = 'seat' in chosen && mode && betAmount !== undefined;
  if (!isOffered || service.gameOf(playerId)) return;
  service.matches.start({ mode, betAmount, players: [playerId], fill: 'house' });
}
