import { StyleSheet, View } from 'react-native';
import { BlurModal } from '../../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../../theme/dialogs/DialogCard';
import { IconAlert } from '../../../theme/icons';
import { Notice, NoticeText } from '../../../theme/Notice';
import { Text } from '../../../theme/Text';
import { dark } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { joinLastWords } from '../../../utils/joinLastWords';
import { doLeave } from '../../session/ends/leaveTable';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { useTableNow } from '../TableNowProvider';

function LeaveCard({ onStay }: { onStay: () => void }) {
  const table = useGameTable();
  const { isFfa } = useTableNow();
  // At a free table there is nothing to lose.
  const costsEntry = table.ends.stake !== 0;
  return (
    <DialogCard
      title="Abandonar partida"
      text="Tem certeza que deseja sair?"
      main={{ title: 'Sair', variant: 'danger', onPress: () => doLeave(table) }}
      second={{ title: 'Cancelar', onPress: onStay }}
    >
      {(isFfa || costsEntry) && (
        <View style={styles.consequences}>
          {isFfa && (
            <Text style={styles.others}>
              Você sai da disputa. Suas peças ficam fora, sua vez é pulada e a partida segue.
            </Text>
          )}
          {costsEntry && (
            <Notice icon={IconAlert} danger>
              <NoticeText>{joinLastWords('Você perderá o valor da entrada!')}</NoticeText>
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
