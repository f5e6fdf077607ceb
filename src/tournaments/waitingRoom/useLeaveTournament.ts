import { useSingleRequest } from '../../forms/useSingleRequest';
import { returnToExistingMain } from '../../navigation/returnToExistingMain';
import { toast } from '../../store/toast.store';
import { postTournamentLeave, postTournamentWithdraw } from '../tournamentRequests';
import { forgetEnrolment } from './enrolment';

export interface Leaving {
  tournamentId: string;
  /** The tournament has begun for the player: the fee stays. */
  isWithdrawal: boolean;
  isFree: boolean;
}

/** Before the start the fee comes back. Which of the two holds is decided when the request goes out. */
export function useLeaveTournament({ tournamentId, isWithdrawal, isFree }: Leaving) {
  const { isBusy, run } = useSingleRequest({ endsElsewhere: true });
  const leave = () =>
    run(
      async () => {
        await (isWithdrawal ? postTournamentWithdraw : postTournamentLeave)(tournamentId);
        forgetEnrolment(tournamentId);
        toast.success(
          isWithdrawal || isFree
            ? 'Você saiu do torneio.'
            : 'Inscrição cancelada. O reembolso foi creditado na sua carteira.',
        );
        returnToExistingMain({ tab: 'torneios' });
      },
      () => toast.warning('Não foi possível sair do torneio.'),
    );
  return { isBusy, leave };
}
