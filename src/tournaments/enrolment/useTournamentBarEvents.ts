import { useEffect } from 'react';
import { observeSocketEvents } from '../../services/observeSocketEvents';
import { toast } from '../../store/toast.store';
import { useTournamentStore, type ActiveTournament } from '../../store/tournament.store';
import { formatBrl } from '../../utils/formatBrl';
import { asText } from '../../utils/readFields';
import { finishEnrolment } from './finishEnrolment';
import { tournamentRefundText } from './tournamentBarPhase';
import { showElimination } from '../result/showElimination';
import { tableToast } from '../calls/tableToast';
import { asAmount } from '../../store/tournamentRecord';

type Payload = Partial<Record<string, unknown>>;

const clearEnrolment = () => void useTournamentStore.getState().clearActiveTournament();

const whyOut = ({ reason, refundAmount }: Payload) =>
  `${asText(reason) || 'Este torneio foi cancelado'}.${tournamentRefundText(asAmount(refundAmount))}`;

/** What the server says of the tournament that the player is enrolled in. */
const answers = (enrolment: ActiveTournament): Record<string, (payload: Payload) => void> => ({
  'tournament:started': tableToast.first,
  // Told right after the start: there is no table for this player yet.
  'tournament:bye': tableToast.dismiss,
  'tournament:next_game': tableToast.next,
  'tournament:extended': ({ startsAt }) => {
    if (Number.isNaN(Date.parse(String(startsAt)))) return;
    void useTournamentStore.getState().setActiveTournament({ ...enrolment, startsAt: String(startsAt) });
  },
  'tournament:prize_split': ({ amount, message }) =>
    toast.info(asText(message) || `Prêmio dividido: ${formatBrl(asAmount(amount))}`),
  'tournament:cancelled': (payload) => {
    toast.warning(`Torneio cancelado — ${whyOut(payload)}`);
    clearEnrolment();
  },
  'tournament:unseated': (payload) => {
    toast.warning(whyOut(payload));
    clearEnrolment();
  },
  'tournament:champion': ({ prize }) =>
    void finishEnrolment({
      tournamentId: enrolment.tournamentId,
      won: true,
      prize: asAmount(prize),
      finalPosition: 1,
    }),
  'tournament:eliminated': (payload) => {
    clearEnrolment();
    void showElimination(enrolment.tournamentId, payload);
  },
});

export function useTournamentBarEvents(enrolment: ActiveTournament): void {
  useEffect(() => {
    const ofThisOne = Object.entries(answers(enrolment)).map(([event, answer]) => [
      event,
      (payload: Payload) => {
        if (payload.tournamentId === enrolment.tournamentId) answer(payload);
      },
    ]);
    return observeSocketEvents(Object.fromEntries(ofThisOne));
  }, [enrolment]);
}
