import { useSingleRequest } from '../../forms/useSingleRequest';
import { returnToExistingMain } from '../../navigation/returnToExistingMain';
import { toast } from '../../store/toast.store';
import { postTournamentLeave, postTournamentWithdraw } from '../tournamentRequests';
import { forgetEnrolment } from './enrolment';

/** Before the start the fee comes back. Which of the two holds is decided when the request goes out. */
export function useLeaveTournament(tournamentId: string, isWithdrawal: boolean) {
  const { isBusy, run } = useSingleRequest({ endsElsewhere: true });
  const leave = () =>
    run(
      async () => {
        await (isWithdrawal ? postTournamentWithdraw : postTournamentLeave)(tournamentId);
        forgetEnrolment(tournamentId);
        toast.success(
          isWithdrawal
            ? 'Você saiu do torneio.'
            : 'Inscrição cancelada. O reembolso foi creditado na sua carteira.',
        );
        returnToExistingMain({ tab: 'torneios' });
      },
      () => toast.warning('Não foi possível sair do torneio.'),
    );
  return { isBusy, leave };
}
