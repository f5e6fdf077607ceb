import { useEffect } from 'react';
import { returnToExistingMain } from '../../navigation/returnToExistingMain';
import { toast } from '../../store/toast.store';
import { useTournamentStore } from '../../store/tournament.store';
import { asAmount } from '../../store/tournamentRecord';
import { observeTournamentEvents } from '../enrolment/observeTournamentEvents';
import { extensionText } from './waitingRoomTexts';

/** What only who is in the room is told. */
export function useWaitingNews(tournamentId: string, reload: () => Promise<void>): void {
  useEffect(
    () =>
      observeTournamentEvents(tournamentId, {
        'tournament:started': () => void reload(),
        'tournament:bye': ({ round }) =>
          toast.success(
            `Rodada ${asAmount(round)}: você avançou automaticamente! Aguarde a próxima partida.`,
          ),
        'tournament:withdrew': () => {
          void useTournamentStore.getState().clearActiveTournament(tournamentId);
          returnToExistingMain({ tab: 'torneios' });
        },
        'tournament:extended': ({ missing }) => toast.info(extensionText(asAmount(missing))),
        'tournament:opponent_withdrew': () => toast.info('Seu adversário saiu do torneio. Você avançou!'),
      }),
    [tournamentId, reload],
  );
}
