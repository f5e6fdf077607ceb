import { SUPPORT_EMAIL } from '../../src/utils/buildSettings';
import { DAY_MS } from '../calendar';
import type { Service } from '../service';
import type { Account } from './accounts';

export type SelfExclusion = 'temporary' | 'permanent';

const TEMPORARY_MS = 30 * DAY_MS;

const lastDay = new Intl.DateTimeFormat('pt-BR', { timeZone: 'America/Sao_Paulo', dateStyle: 'short' });

export const isSelfExcluded = ({ selfExcludedUntil }: Account, now: number): boolean =>
  selfExcludedUntil !== null && selfExcludedUntil > now;

export function selfExclusionMessage({ selfExcludedUntil: until }: Account): string {
  const end = until === Infinity ? 'é permanente' : `vale até ${lastDay.format(until ?? 0)}`;
  return `Sua autoexclusão ${end}. Jogos e depósitos estão bloqueados. Você pode sacar seu saldo quando quiser. Não foi você quem pediu? Escreva para ${SUPPORT_EMAIL}.`;
}

/**
 * It can only grow. Nobody waits for the player any longer, and an open charge can no longer be paid. All their devices
 * hear of it when they connect anew, but a match that runs may be played to its end.
 */
export function excludeSelf(service: Service, { id, selfExcludedUntil }: Account, kind: SelfExclusion): void {
  const { accounts, clock, deposits, liquidityAlerts, matches, players, vipOrders } = service;
  const until = kind === 'permanent' ? Infinity : clock.now() + TEMPORARY_MS;
  accounts.change(id, { selfExcludedUntil: Math.max(until, selfExcludedUntil ?? 0) });
  deposits.cancel(id);
  vipOrders.cancel(id);
  liquidityAlerts.turnOff(id);
  service.leaveLobby(id);
  if (!matches.activeGame(id)) players.hangUp(id);
}
