import { useSingleRequest } from '../../forms/useSingleRequest';
import { returnToExistingMain } from '../../navigation/returnToExistingMain';
import { mayHaveActed } from '../../services/apiErrors';
import { toast } from '../../store/toast.store';
import { useTournamentStore } from '../../store/tournament.store';
import { serverErrorText } from '../../utils/serverErrorText';
import { fetchListedTournament, postTournamentLeave, postTournamentWithdraw } from '../tournamentRequests';

const UNSURE = 'Não sabemos se você saiu do torneio. Tente de novo.';

/** Out of a tournament, for who has been asked. */
export function useLeaveTournament(tournamentId: string, entryFee: number) {
  const { isBusy, run } = useSingleRequest({ endsElsewhere: true });

  function sayFarewell(hasBegun: boolean): void {
    void useTournamentStore.getState().clearActiveTournament(tournamentId);
    toast.success(
      hasBegun || entryFee <= 0
        ? 'Você saiu do torneio.'
        : 'Inscrição cancelada. O reembolso foi creditado na sua carteira.',
    );
    returnToExistingMain({ tab: 'torneios' });
  }

  /** From the start on the fee stays. */
  const leaveTournament = (hasBegun: boolean): Promise<void> =>
    run(
      async () => {
        await (hasBegun ? postTournamentWithdraw : postTournamentLeave)(tournamentId);
        sayFarewell(hasBegun);
      },
      async (failure) => {
        const isOpen = mayHaveActed(failure);
        const listed = isOpen ? await fetchListedTournament(tournamentId).catch(() => undefined) : null;
        if (listed && (!listed.am_enrolled || listed.withdrawn)) sayFarewell(hasBegun);
        else if (listed === undefined) toast.warning(UNSURE);
        else toast.warning(serverErrorText(failure, 'Não foi possível sair do torneio.'));
      },
    );
  return { isBusy, leaveTournament };
}
