import { useSingleRequest } from '../../forms/useSingleRequest';
import { returnToExistingMain } from '../../navigation/returnToExistingMain';
import { mayHaveActed } from '../../services/apiErrors';
import { toast } from '../../store/toast.store';
import { useTournamentStore } from '../../store/tournament.store';
import { serverErrorText } from '../../utils/serverErrorText';
import { fetchListedTournament, postTournamentLeave, postTournamentWithdraw } from '../tournamentRequests';

const UNSURE = 'Não sabemos se você saiu do torneio. Tente de novo.';

interface Leaving {
  /** For the player: the fee stays. */
  hasBegun: boolean;
  farewell?: string;
}

/** The player's own way out of a tournament, wherever they take it. */
export function useLeaveTournament(tournamentId: string) {
  const { isBusy, run } = useSingleRequest({ endsElsewhere: true });

  function sayFarewell(text: string): void {
    void useTournamentStore.getState().clearActiveTournament(tournamentId);
    toast.success(text);
    returnToExistingMain({ tab: 'torneios' });
  }

  const leaveTournament = ({ hasBegun, farewell = 'Você saiu do torneio.' }: Leaving): Promise<void> =>
    run(
      async () => {
        await (hasBegun ? postTournamentWithdraw : postTournamentLeave)(tournamentId);
        sayFarewell(farewell);
      },
      async (failure) => {
        const isOpen = mayHaveActed(failure);
        const listed = isOpen ? await fetchListedTournament(tournamentId).catch(() => undefined) : null;
        if (listed && (!listed.am_enrolled || listed.withdrawn)) sayFarewell(farewell);
        else if (listed === undefined) toast.warning(UNSURE);
        else toast.warning(serverErrorText(failure, 'Não foi possível sair do torneio.'));
      },
    );
  return { isBusy, leaveTournament };
}
