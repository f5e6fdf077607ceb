/*
 * Checks by table what the dialog says for a proposal, first while it is open and then after its
 * cancellation. The player who reads is always 'ana'; any other id stands for somebody else at the
 * table.
 */
import type { MatchProposal } from '../../store/game.store';
import { cancelledMatchNotice, proposalText, proposalTexts } from './proposalTexts';

const PUBLIC: MatchProposal = {
  gameId: 'game-1',
  betAmount: 1000,
  mode: 'INDIVIDUAL_1V1',
  requiresDeviceAdmission: true,
  privateInvite: false,
};
const FOUR: MatchProposal = { ...PUBLIC, mode: 'FFA_4P' };

const QUESTION = 'Confirme para começar a partida.';
const AT_STAKE = `${QUESTION} Aposta R$ 1.000,00 — 12s restantes.`;

// Without a `playerCount` the table counts four, hence '0/4'. Five ids at a table of three are
// capped to '3/3'. NaN drops the countdown, while 0 is finite and still gives '0s'.
test.each<[Partial<MatchProposal>, number, string, string]>([
  [{}, 12, 'Adversário encontrado!', QUESTION],
  [{ privateInvite: true }, 12, 'Seu amigo aceitou o desafio', AT_STAKE],
  [{ privateInvite: true, socialChallenge: true }, 12, 'Desafio aceito', AT_STAKE],
  [{ socialChallenge: true, acceptedUserIds: ['bia'] }, 12, 'O outro jogador já aceitou', AT_STAKE],
  [{ betAmount: 0, privateInvite: true }, NaN, 'Seu amigo aceitou o desafio', `${QUESTION} Aposta Grátis.`],
  [{ acceptedUserIds: ['bia', 'ana'] }, 12, 'Você aceitou!', 'Aguardando o outro jogador aceitar...'],
  [{ mode: 'FFA_4P' }, 12, 'Mesa Individual 4P encontrada', '0/4 confirmaram · 12s'],
  [
    { mode: 'FFA_4P', playerCount: 3, acceptedUserIds: [...'abcde'] },
    NaN,
    'Mesa Individual 4P encontrada',
    '3/3 confirmaram',
  ],
  [{ mode: 'FFA_4P', acceptedUserIds: ['ana'] }, 0, 'Você confirmou', '1/4 confirmaram · 0s'],
])('%j with %d s left', (changes, secondsLeft, title, text) => {
  const proposal = { ...PUBLIC, ...changes };
  expect(proposalTexts(proposal, 'ana').title).toBe(title);
  // The texts hold no-break spaces beside the stake, and the expected strings plain ones, so both
  // are made alike first.
  expect(proposalText(proposal, 'ana', secondsLeft).replaceAll('\u00a0', ' ')).toBe(text);
});

const YES = { acceptedUserIds: ['ana'] };

// In order: proposal, reason, whether the player declined here, the server's objection, and the
// notice. An objection is told only to a player who has not accepted, which is why 'Tempo
// esgotado.' does not come through in the row with `YES`.
test.each([
  [{ ...PUBLIC, ...YES }, 'declined', true, '', 'Você desistiu do desafio.'],
  [PUBLIC, 'declined', false, '', 'Oponente recusou a partida.'],
  [FOUR, 'refused elsewhere', false, '', 'Você saiu da partida antes do começo.'],
  [{ ...PUBLIC, ...YES }, undefined, false, '', 'Oponente não respondeu a tempo.'],
  [{ ...PUBLIC, acceptedUserIds: ['bia'] }, 'expired', false, '', ''],
  [FOUR, 'declined', false, '', 'Nem todos confirmaram. A partida não começou.'],
  [{ ...FOUR, ...YES }, 'expired', false, 'Tempo esgotado.', 'Nem todos confirmaram. A partida não começou.'],
  [FOUR, 'expired', false, '', ''],
  [FOUR, 'entry_charge_failed', false, 'Saldo insuficiente.', 'Saldo insuficiente.'],
  [{ ...PUBLIC, ...YES }, 'entry_charge_failed', false, '', 'Não foi possível iniciar a partida.'],
])('%# after a cancellation', (proposal, reason, isMine, objection, notice) => {
  expect(cancelledMatchNotice({ proposal, userId: 'ana', reason, isMine, objection })).toBe(notice);
});
