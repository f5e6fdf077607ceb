import type { MatchProposal } from '../../store/game.store';
import { formatPrice } from '../../utils/formatBrl';
import { isFfaMode } from '../../utils/gameModes';
import { REFUSED_ELSEWHERE_TEXT } from '../matchConfirmation';

export const hasAccepted = ({ acceptedUserIds = [] }: MatchProposal, userId: string): boolean =>
  acceptedUserIds.includes(userId);

/** The guest of a friend waits on the screen of the invite, which says all there is to say. */
export const isShownByInvite = (proposal: MatchProposal, userId: string, route?: string | null): boolean =>
  route === 'ChallengeInvite' && proposal.privateInvite && hasAccepted(proposal, userId);

const othersAccepted = ({ acceptedUserIds = [] }: MatchProposal, userId: string) =>
  acceptedUserIds.some((id) => id !== userId);

function titleFor(proposal: MatchProposal, userId: string): string {
  const isMine = hasAccepted(proposal, userId);
  if (isFfaMode(proposal.mode)) return isMine ? 'Você confirmou' : 'Mesa Individual 4P encontrada';
  if (isMine) return 'Você aceitou!';
  if (othersAccepted(proposal, userId)) return 'O outro jogador já aceitou';
  if (proposal.socialChallenge) return 'Desafio aceito';
  return proposal.privateInvite ? 'Seu amigo aceitou o desafio' : 'Adversário encontrado!';
}

/** `secondsLeft` is no number when the server has named no deadline. */
export function proposalText(proposal: MatchProposal, userId: string, secondsLeft: number): string {
  const { mode, betAmount, playerCount = 4, acceptedUserIds = [], privateInvite, socialChallenge } = proposal;
  const hasDeadline = Number.isFinite(secondsLeft);
  if (isFfaMode(mode)) {
    const confirmed = `${Math.min(playerCount, acceptedUserIds.length)}/${playerCount} confirmaram`;
    return hasDeadline ? `${confirmed} · ${secondsLeft}s` : confirmed;
  }
  if (hasAccepted(proposal, userId)) return 'Aguardando o outro jogador aceitar...';
  const question = 'Confirme para começar a partida.';
  if (!privateInvite && !socialChallenge && !othersAccepted(proposal, userId)) return question;
  // Held together, so that a line breaks before the stake.
  const stake = `${question} Aposta\u00a0${formatPrice(betAmount)}`;
  return hasDeadline ? `${stake}\u00a0— ${secondsLeft}s restantes.` : `${stake}.`;
}

export function proposalTexts(proposal: MatchProposal, userId: string) {
  const { mode, betAmount, requiresDeviceAdmission } = proposal;
  const isFfa = isFfaMode(mode);
  return {
    title: titleFor(proposal, userId),
    hint:
      isFfa && !hasAccepted(proposal, userId)
        ? `${formatPrice(betAmount)} · 4 jogadores · 1 vencedor`
        : undefined,
    accept: isFfa ? 'Confirmar' : 'Aceitar partida',
    accepting: requiresDeviceAdmission && betAmount > 0 ? 'Validando dispositivo…' : 'Confirmando…',
    takeBack: isFfa ? 'Cancelar' : 'Cancelar aceite',
  };
}

interface Cancellation {
  proposal: MatchProposal;
  userId: string;
  reason: unknown;
  /** This player has declined here. */
  isMine: boolean;
  /** What the server had against this player's acceptance. */
  objection: string;
}

/** Empty when there is nothing to tell. */
export function cancelledMatchNotice(cancellation: Cancellation): string {
  const { proposal, userId, reason, isMine, objection } = cancellation;
  if (isMine) return 'Você desistiu do desafio.';
  if (reason === 'refused elsewhere') return REFUSED_ELSEWHERE_TEXT;
  // Nobody else has kept the table from forming: the player let the time pass, or was refused.
  if (reason !== 'declined' && !hasAccepted(proposal, userId)) return objection;
  if (reason === 'entry_charge_failed') return 'Não foi possível iniciar a partida.';
  if (isFfaMode(proposal.mode)) return 'Nem todos confirmaram. A partida não começou.';
  return reason === 'declined' ? 'Oponente recusou a partida.' : 'Oponente não respondeu a tempo.';
}
