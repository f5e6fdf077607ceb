import { StyleSheet, View } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { FactsList } from '../../theme/FactsList';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import type { StakeConfirmation } from '../lobby.store';
import type { LobbySection } from '../model/sections';
import { StakeTile } from '../parts/StakeTile';

type Stake = Pick<StakeConfirmation, 'room' | 'section'>;

interface StakeConfirmationModalProps {
  confirmation: Stake | null;
  /** Reais. */
  balance: number;
  onConfirm: () => void;
  onCancel: () => void;
}

const MODE_LINES: Partial<Record<LobbySection, string>> = {
  ffa: 'Solo 4P · 4 jogadores · 1 vencedor',
  duo: 'Duplas 1x1 · você controla 2 mãos',
};

function StakeFacts({ room, section, balance }: Stake & { balance: number }) {
  const mode = MODE_LINES[section];
  return (
    <View style={styles.facts}>
      {mode && <Text style={styles.mode}>{mode}</Text>}
      <StakeTile room={room} size="dialog" />
      {room.buyIn !== null && (
        <FactsList
          facts={[
            { label: 'Saldo atual', value: formatBrl(balance), valueStyle: styles.balance },
            { label: 'Saldo após entrar', value: formatBrl(Math.max(0, balance - room.buyIn)) },
          ]}
        />
      )}
    </View>
  );
}

export function StakeConfirmationModal({
  confirmation,
  balance,
  onConfirm,
  onCancel,
}: StakeConfirmationModalProps) {
  return (
    <BlurModal visible={confirmation !== null} onRequestClose={onCancel}>
      {confirmation && (
        <DialogCard
          title="Confirmar partida"
          main={{ title: 'Confirmar', onPress: onConfirm }}
          second={{ title: 'Cancelar', onPress: onCancel }}
        >
          <StakeFacts {...confirmation} balance={balance} />
        </DialogCard>
      )}
      <DialogBackdrop onPress={onCancel} />
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  facts: { gap: 11 },
  // Close to the title.
  mode: { marginTop: -12, marginBottom: 5, color: dark.textSecond, ...typeset.row },
  balance: { color: dark.textQuiet, fontWeight: '600' },
});
