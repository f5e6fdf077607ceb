import { StyleSheet } from 'react-native';
import { BlurModal } from '../../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../../theme/dialogs/DialogCard';
import { IconAlert } from '../../../theme/icons';
import { Notice, NoticeText } from '../../../theme/Notice';
import { Text } from '../../../theme/Text';
import { dark } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { doLeave } from '../../session/ends/leaveTable';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { useTableNow } from '../TableNowProvider';

function OthersPlayOn() {
  const { isFfa } = useTableNow();
  return (
    isFfa && (
      <Text style={styles.others}>
        Você sai da disputa. Suas peças ficam fora, sua vez é pulada e a partida segue.
      </Text>
    )
  );
}

/** At a free table there is nothing to lose. */
function EntryCost() {
  const { ends } = useGameTable();
  return (
    ends.stake !== 0 && (
      <Notice icon={IconAlert} danger>
        <NoticeText>Você perderá o valor da entrada!</NoticeText>
      </Notice>
    )
  );
}

export function LeaveConfirmModal() {
  const table = useGameTable();
  const isOpen = useGameTableState(({ leaveConfirmOpen }) => leaveConfirmOpen);
  const stay = () => table.state.setState({ leaveConfirmOpen: false });
  return (
    <BlurModal visible={isOpen} onRequestClose={stay}>
      <DialogCard
        title="Abandonar partida"
        text="Tem certeza que deseja sair?"
        main={{ title: 'Sair', variant: 'danger', onPress: () => doLeave(table) }}
        second={{ title: 'Cancelar', onPress: stay }}
      >
        <OthersPlayOn />
        <EntryCost />
      </DialogCard>
      <DialogBackdrop onPress={stay} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  others: { color: dark.textMid, ...typeset.text, marginBottom: 16 },
});
