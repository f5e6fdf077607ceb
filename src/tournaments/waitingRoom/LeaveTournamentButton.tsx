import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { EdgePressable } from '../../theme/EdgePressable';
import { Text } from '../../theme/Text';
import { typeset } from '../../theme/typeset';
import { useLeaveTournament } from '../enrolment/useLeaveTournament';

interface LeaveTournamentButtonProps {
  tournamentId: string;
  /** The tournament has begun for the player: the fee stays. */
  isWithdrawal: boolean;
  isFree: boolean;
}

export function LeaveTournamentButton({ tournamentId, isWithdrawal, isFree }: LeaveTournamentButtonProps) {
  const { isBusy, leaveTournament } = useLeaveTournament(tournamentId);
  const leave = () =>
    void leaveTournament({
      hasBegun: isWithdrawal,
      ...(!isWithdrawal &&
        !isFree && { farewell: 'Inscrição cancelada. O reembolso foi creditado na sua carteira.' }),
    });
  const [isAsking, setIsAsking] = useState(false);
  const close = () => setIsAsking(false);
  useCloseOnLeave(close);
  return (
    <>
      <EdgePressable
        clicks
        busy={isBusy}
        style={styles.button}
        onPress={() => (isWithdrawal ? leave() : setIsAsking(true))}
      >
        <Text style={styles.text}>
          {isWithdrawal || isFree ? 'Sair do torneio' : 'Sair do torneio e receber reembolso'}
        </Text>
      </EdgePressable>
      <BlurModal visible={isAsking} onRequestClose={close}>
        <DialogCard
          title="Sair do torneio?"
          text={
            isFree
              ? 'Sua vaga fica livre para outra pessoa.'
              : 'Você receberá o valor da inscrição de volta na sua carteira.'
          }
          main={{
            title: isFree ? 'SAIR' : 'SAIR E RECEBER REEMBOLSO',
            variant: 'danger',
            onPress: () => {
              close();
              leave();
            },
          }}
          second={{ title: 'CANCELAR', onPress: close }}
        />
        <DialogBackdrop onPress={close} />
      </BlurModal>
    </>
  );
}

const styles = StyleSheet.create({
  button: { height: 44, alignItems: 'center', justifyContent: 'center', marginTop: 8 },
  text: { color: '#FCA5A5', ...typeset.row, fontWeight: '600' },
});
