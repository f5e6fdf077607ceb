import { identityWords } from '../../src/utils/identityWords';
import type { Service } from '../service';
import type { Account } from './accounts';
import { iso } from '../calendar';
import { reais } from '../money/reais';

interface Blocker {
  code: string;
  message: string;
}

interface ClosureStatus {
  hasWithdrawPin: boolean;
  /** Reais. */
  realBalance: number;
  /** Reais, lost when the account closes. */
  bonusBalance: number;
  blockers: Blocker[];
  closureAuthorizedUntil?: string;
  canClose: boolean;
}

export const GAME_BLOCKER: Blocker = {
  code: 'GAME_IN_PROGRESS',
  message: 'Termine a partida em andamento antes de encerrar a conta.',
};
export const TOURNAMENT_BLOCKER: Blocker = {
  code: 'TOURNAMENT_ENROLLMENT',
  message: 'Você está em um torneio. Saia dele ou espere o fim para encerrar a conta.',
};
const OPEN_WITHDRAWAL: Blocker = {
  code: 'WITHDRAWAL_IN_PROGRESS',
  message: 'Seu saque ainda está a caminho. Aguarde alguns instantes para encerrar a conta.',
};
const WITHDRAWALS: Blocker = {
  code: 'WITHDRAWALS_BLOCKED',
  message: 'Os saques voltam 24 horas depois da troca do PIN. Aí é só sacar o saldo e encerrar a conta.',
};

const identityBlocker = ({ kycStatus }: Account): Blocker => ({
  code: 'KYC_REQUIRED',
  message: identityWords(
    kycStatus,
    'Para sacar seu saldo e encerrar a conta, conclua sua verificação de identidade.',
  ),
});

/** How far a player is on the way out. Only a closure that the player has confirmed can be completed. */
export function closureStatus(service: Service, account: Account): ClosureStatus {
  const { clock, ledger, tournaments, withdrawals } = service;
  const { id, closureAuthorizedUntil: until, withdrawBlockedUntil, kycStatus, cpfVerified } = account;
  const realCents = ledger.balanceCents(id, 'real');
  const blockers: Blocker[] = [];
  if (service.gameOf(id)) blockers.push(GAME_BLOCKER);
  if (tournaments.awaiting(id).length > 0) blockers.push(TOURNAMENT_BLOCKER);
  if (withdrawals.of(id).some(({ status }) => status === 'PROCESSING')) blockers.push(OPEN_WITHDRAWAL);
  // Money leaves for the player's own CPF alone.
  if (realCents > 0 && (kycStatus !== 'APPROVED' || !cpfVerified)) blockers.push(identityBlocker(account));
  if (realCents > 0 && (withdrawBlockedUntil ?? 0) > clock.now()) blockers.push(WITHDRAWALS);
  const isAuthorized = until !== null && until > clock.now();
  return {
    hasWithdrawPin: account.withdrawPin !== null,
    realBalance: reais(realCents),
    bonusBalance: reais(ledger.balanceCents(id, 'bonus')),
    blockers,
    ...(isAuthorized && { closureAuthorizedUntil: iso(until) }),
    canClose: isAuthorized && realCents === 0 && blockers.length === 0,
  };
}
