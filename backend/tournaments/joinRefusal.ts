import { isValidCpf } from '../../src/utils/cpf';
import type { Account } from '../accounts/accounts';
import { userRecord } from '../accounts/userRecord';
import { ApiError } from '../http/errors';
import { paidRefusal, unfitAccount } from '../matchmaking/refusal';
import type { Service } from '../service';
import { referralStats } from '../social/referrals';
import type { Tournament } from './tournament';

/** What the player sends along: a code, or whose ticket it is. */
export interface JoinRequest {
  accessCode?: string;
  participantName?: string;
  participantCpf?: string;
}

const CLOSED = 'As inscrições deste torneio já fecharam. Escolha outro na lista.';

/** Refuses whoever may not enrol. The access code stands apart, since its tries are counted. */
export function refuseJoin(service: Service, account: Account, tournament: Tournament): void {
  const { clock, ledger, vip } = service;
  const { plan, stage, isFull } = tournament;
  const { activeFriends = 0, feeCents = 0, isForVips, opensAt = 0 } = plan;
  if (stage !== 'enrolling') throw new ApiError(409, 'TOURNAMENT_CLOSED', CLOSED);
  const unfit = unfitAccount(account, clock.now());
  if (unfit) throw new ApiError(403, unfit.code, unfit.message);
  if (opensAt > clock.now())
    throw new ApiError(409, 'TOURNAMENT_REGISTRATION_LOCKED', 'As inscrições ainda não abriram.');
  if (isForVips && !vip.isMember(account.id))
    throw new ApiError(403, 'TOURNAMENT_VIP_REQUIRED', 'Este torneio é só para quem tem VIP.');
  if (referralStats(service, account).activeFriends < activeFriends)
    throw new ApiError(
      403,
      'TOURNAMENT_REFERRAL_VIP_REQUIRED',
      'Convide mais amigos para entrar neste torneio.',
    );
  if (isFull)
    throw new ApiError(409, 'TOURNAMENT_FULL', 'As vagas deste torneio acabaram. Escolha outro na lista.');
  if (feeCents === 0) {
    if (userRecord(service, account).canPlayFree) return;
    throw new ApiError(403, 'EMAIL_VERIFICATION_REQUIRED', 'Confirme seu e-mail para entrar em torneios.');
  }
  const unpaid = paidRefusal(service, account, feeCents);
  if (unpaid) throw new ApiError(403, unpaid.code, unpaid.message);
  if (ledger.balanceCents(account.id, 'real') < feeCents)
    throw new ApiError(
      409,
      'INSUFFICIENT_BALANCE',
      'Seu saldo real não cobre a inscrição. Deposite ou escolha outro torneio.',
    );
}

/** A ticket is for a person with a name, who comes with a document. */
export function refuseTicket({ participantName = '', participantCpf = '' }: JoinRequest): void {
  if (participantName.trim().length < 3)
    throw new ApiError(400, 'PARTICIPANT_NAME_INVALID', 'Digite o nome completo de quem vai jogar.');
  if (!isValidCpf(participantCpf))
    throw new ApiError(400, 'PARTICIPANT_CPF_INVALID', 'CPF inválido. Confira e digite de novo.');
}
