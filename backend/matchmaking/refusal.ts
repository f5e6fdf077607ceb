import { isFourSeatMode } from '../../src/utils/gameModes';
import { identityWords } from '../../src/utils/identityWords';
import type { Account } from '../accounts/accounts';
import { isSelfExcluded, selfExclusionMessage } from '../accounts/selfExclusion';
import { shutOut } from '../accounts/shutOut';
import { userRecord } from '../accounts/userRecord';
import { toCents } from '../money/reais';
import { playableCents } from '../money/stakes';
import type { Service } from '../service';
import { settings } from '../settings';
import type { Wish } from './wish';

/** Payload of "queue:error". */
export interface Refusal {
  /** Some lead the client on to what is missing. */
  code: string;
  message: string;
}

const refusal = (code: string, message: string): Refusal => ({ code, message });

export function unfitAccount(account: Account, now: number): Refusal | null {
  const reason = shutOut(account);
  if (reason) return refusal(reason.code, reason.text);
  if (isSelfExcluded(account, now)) return refusal('SELF_EXCLUDED', selfExclusionMessage(account));
  if (!account.profileComplete) return refusal('PROFILE_INCOMPLETE', 'Complete seu cadastro para jogar.');
  if (account.nicknameChangeRequired)
    return refusal('NICKNAME_CHANGE_REQUIRED', 'Escolha um novo apelido para jogar.');
  return null;
}

/** Whatever keeps the player from putting so much of their money at stake, but for the balance. */
export function paidRefusal({ responsiblePlay }: Service, account: Account, cents: number): Refusal | null {
  if (!account.phoneVerified || !account.cpfVerified || account.kycStatus !== 'APPROVED')
    return refusal(
      'KYC_REQUIRED',
      identityWords(account.kycStatus, 'Para jogar valendo dinheiro, conclua sua verificação de identidade.'),
    );
  return responsiblePlay.refusal(account.id, cents);
}

/** Whether the player's own protection keeps them from such a table: nobody else may learn of it. */
export function isProtectedFrom(
  { accounts, clock, responsiblePlay }: Service,
  playerId: string,
  betAmount: number,
): boolean {
  const account = accounts.find(playerId);
  if (!account) return false;
  const isExcluded = isSelfExcluded(account, clock.now());
  return isExcluded || (betAmount > 0 && responsiblePlay.refusal(playerId, toCents(betAmount)) !== null);
}

/** Why the player may not sit down at such a table now; null when nothing is in the way. */
export function refusalFor(
  service: Service,
  playerId: string,
  wish: Wish,
  { isWithoutBonus = false } = {},
): Refusal | null {
  const { accounts, clock, ledger, matches, proposals, rooms, walkovers } = service;
  const { mode, betAmount, hasPosition } = wish;
  const account = accounts.find(playerId);
  if (!account || !settings.gameModes.includes(mode) || !settings.stakes.includes(betAmount))
    return refusal('ROOM_UNAVAILABLE', 'Esta mesa não está disponível agora. Escolha outra.');
  if (rooms.isLocked)
    return refusal('ROOMS_LOCKED', 'As salas estão fechadas para manutenção. Volte daqui a pouco.');
  if (!rooms.isOpen(mode, betAmount))
    return refusal(
      'ROOM_CLOSED',
      'Esta mesa abre quando houver mais gente online. Escolha outra por enquanto.',
    );
  if (matches.activeGame(playerId))
    return refusal('ALREADY_PLAYING', 'Você já está em uma partida. Termine essa antes de entrar em outra.');
  if (proposals.pendingFor(playerId))
    return refusal('MATCH_PENDING', 'Você já tem uma partida para confirmar.');
  const unfit = unfitAccount(account, clock.now());
  if (unfit) return unfit;
  if (walkovers.mustRest(playerId))
    return refusal(
      'TOO_MANY_GIVEN_UP',
      'Você saiu de muitas partidas seguidas. Aguarde alguns minutos e tente de novo.',
    );

  const { canPlayFree } = userRecord(service, account);
  if (betAmount === 0)
    return canPlayFree
      ? null
      : refusal('EMAIL_VERIFICATION_REQUIRED', 'Confirme seu e-mail para jogar partidas grátis.');
  const unpaid = paidRefusal(service, account, toCents(betAmount));
  if (unpaid) return unpaid;
  if (isWithoutBonus && playableCents(ledger, playerId, true) < toCents(betAmount))
    return refusal('INSUFFICIENT_BALANCE', 'Em desafios vale só o saldo real, sem o bônus.');
  if (playableCents(ledger, playerId) < toCents(betAmount))
    return refusal(
      'INSUFFICIENT_BALANCE',
      'Seu saldo não cobre a entrada desta mesa. Escolha uma entrada menor ou jogue grátis.',
    );
  if (isFourSeatMode(mode) && !hasPosition)
    // Not allowed, or not found: the search does not say.
    return refusal(
      'LOCATION_REQUIRED',
      'Não encontramos sua localização. Confira se o acesso está permitido e o GPS ligado, e tente de novo.',
    );
  return null;
}
