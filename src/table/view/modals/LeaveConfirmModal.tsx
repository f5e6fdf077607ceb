import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurModal } from '../../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../../theme/dialogs/DialogCard';
import { useTournamentStore } from '../../../store/tournament.store';
import { IconAlert } from '../../../theme/icons';
import { Notice, NoticeText } from '../../../theme/Notice';
import { Text } from '../../../theme/Text';
import { dark } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { joinLastWords } from '../../../utils/joinLastWords';
import { doLeave } from '../../session/ends/leaveTable';
import type { GameTable } from '../../session/gameTable';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { tournamentOfTable } from '../../session/tournamentOfTable';
import { useTableNow } from '../TableNowProvider';

/** What is gone with the match; null at a free table. */
function lossAt(table: GameTable): string | null {
  const tournamentId = tournamentOfTable(table);
  if (!tournamentId && table.ends.stake !== 0) return 'Você perderá o valor da entrada!';
  if (tournamentId === null) return null;
  if (!tournamentId) return 'Se for uma partida de torneio, você perde a inscrição.';
  const { activeTournament: enrolment } = useTournamentStore.getState();
  const isFree = enrolment?.tournamentId === tournamentId && enrolment.entryFee === 0;
  return isFree ? 'Você será eliminado do torneio.' : 'Você será eliminado do torneio e perde a inscrição.';
}

function LeaveCard({ onStay }: { onStay: () => void }) {
  const table = useGameTable();
  const { isFfa } = useTableNow();
  // What is learned later would move the buttons under a finger.
  const [loss] = useState(() => lossAt(table));
  return (
    <DialogCard
      title="Abandonar partida"
      text="Tem certeza que deseja sair?"
      main={{ title: 'Sair', variant: 'danger', onPress: () => doLeave(table) }}
      second={{ title: 'Cancelar', onPress: onStay }}
    >
      {(isFfa || loss) && (
        <View style={styles.consequences}>
          {isFfa && (
            <Text style={styles.others}>
              Você sai da disputa. Suas peças ficam fora, sua vez é pulada e a partida segue.
            </Text>
          )}
          {loss && (
            <Notice icon={IconAlert} danger>
              <NoticeText>{joinLastWords(loss)}</NoticeText>
            </Notice>
          )}
        </View>
      )}
    </DialogCard>
  );
}

export function LeaveConfirmModal() {
  const table = useGameTable();
  const isOpen = useGameTableState(({ leaveConfirmOpen }) => leaveConfirmOpen);
  const stay = () => table.state.setState({ leaveConfirmOpen: false });
  return (
    <BlurModal visible={isOpen} onRequestClose={stay}>
      <LeaveCard onStay={stay} />
      <DialogBackdrop onPress={stay} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  consequences: { gap: 16 },
  others: { color: dark.textMid, ...typeset.text },
});
