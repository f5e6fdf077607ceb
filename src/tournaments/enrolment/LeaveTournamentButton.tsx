import { useState } from 'react';
import { useFocusedRoute } from '../../frame/useFocusedRoute';
import { useMatchReadyUiStore } from '../../store/matchReadyUi.store';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { useLastShown } from '../../theme/dialogs/useLastShown';
import { EdgePressable, type EdgePressableProps } from '../../theme/EdgePressable';
import { useLeaveTournament } from './useLeaveTournament';

function questionOf(hasBegun: boolean, isFree: boolean) {
  if (hasBegun)
    return {
      title: 'Desistir do torneio?',
      text: `Você não volta a este torneio.${isFree ? '' : ' A inscrição não será devolvida.'}`,
      yes: 'DESISTIR',
    };
  return isFree
    ? { title: 'Sair do torneio?', text: 'Sua vaga fica livre para outra pessoa.', yes: 'SAIR' }
    : {
        title: 'Sair do torneio?',
        text: 'Você receberá o valor da inscrição de volta na sua carteira.',
        yes: 'SAIR E RECEBER REEMBOLSO',
      };
}

interface LeaveTournamentButtonProps extends Omit<EdgePressableProps, 'clicks' | 'busy' | 'onPress'> {
  tournamentId: string;
  /** Reais. */
  entryFee: number;
  /** For the player: the fee stays. */
  hasBegun: boolean;
}

/** The player's own way out of a tournament, wherever it stands: it asks, and says what becomes of the fee. */
export function LeaveTournamentButton({
  tournamentId,
  entryFee,
  hasBegun,
  disabled,
  ...button
}: LeaveTournamentButtonProps) {
  const { isBusy, leaveTournament } = useLeaveTournament(tournamentId, entryFee);
  const place = useFocusedRoute()?.name;
  // The call lies over the button and lets touches through: a stray one must not give up the tournament.
  const isOff = useMatchReadyUiStore(({ blocksOverlays }) => blocksOverlays) || Boolean(disabled);
  const [asked, setAsked] = useState<{ place?: string; hasBegun: boolean } | null>(null);
  // What it says of the fee would be wrong, or a table waits.
  if (asked && (isOff || asked.place !== place || asked.hasBegun !== hasBegun)) setAsked(null);
  const close = () => setAsked(null);
  const { yes, ...question } = questionOf(useLastShown(asked)?.hasBegun ?? hasBegun, entryFee <= 0);
  return (
    <>
      <EdgePressable
        {...button}
        clicks
        busy={isBusy}
        disabled={isOff}
        onPress={() => setAsked({ place, hasBegun })}
      />
      <BlurModal visible={asked !== null} onRequestClose={close}>
        <DialogCard
          {...question}
          main={{
            title: yes,
            variant: 'danger',
            onPress: () => {
              close();
              void leaveTournament(hasBegun);
            },
          }}
          second={{ title: 'CANCELAR', onPress: close }}
        />
        <DialogBackdrop onPress={close} />
      </BlurModal>
    </>
  );
}
