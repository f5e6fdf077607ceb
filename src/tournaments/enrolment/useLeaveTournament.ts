import { useSingleRequest } from '../../forms/useSingleRequest';
import { returnToExistingMain } from '../../navigation/returnToExistingMain';
import { toast } from '../../store/toast.store';
import { useTournamentStore } from '../../store/tournament.store';
import { postTournamentLeave, postTournamentWithdraw } from '../tournamentRequests';

interface Leaving {
  /** For the player: the fee stays. */
  hasBegun: boolean;
  farewell?: string;
}

/** The player's own way out of a tournament, wherever they take it. */
export function useLeaveTournament(tournamentId: string) {
  const { isBusy, run } = useSingleRequest({ endsElsewhere: true });
  const leaveTournament = ({ hasBegun, farewell = 'Você saiu do torneio.' }: Leaving): Promise<void> =>
    run(
      async () => {
        await (hasBegun ? postTournamentWithdraw : postTournamentLeave)(tournamentId);
        void useTournamentStore.getState().clearActiveTournament(tournamentId);
        toast.success(farewell);
        returnToExistingMain({ tab: 'torneios' });
      },
      () => toast.warning('Não foi possível sair do torneio.'),
    );
  return { isBusy, leaveTournament };
}
