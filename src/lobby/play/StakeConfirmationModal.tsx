import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { deviceTimeOf } from '../../store/serverTime';
import { useTournamentStore, type ActiveTournament } from '../../store/tournament.store';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { FactsList } from '../../theme/FactsList';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import { counted } from '../../utils/counted';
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

const MINUTE_MS = 60_000;
const SOON_MINUTES = 5;

/** The tournament may call while this match is still played. */
function tournamentWarning(enrolment: ActiveTournament | null): string | null {
  const leftMs = deviceTimeOf(Date.parse(enrolment?.startsAt ?? '')) - Date.now();
  if (!(leftMs < SOON_MINUTES * MINUTE_MS)) return null;
  if (leftMs <= 0) return 'Seu torneio já começou e pode chamar você.';
  return `Seu torneio começa em ${counted(Math.ceil(leftMs / MINUTE_MS), 'minuto', 'minutos')}.`;
}

function StakeFacts({ room, section, balance }: Stake & { balance: number }) {
  const mode = MODE_LINES[section];
  const [warning] = useState(() => tournamentWarning(useTournamentStore.getState().activeTournament));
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
      {warning && <Text style={styles.warning}>{warning}</Text>}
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
  warning: { color: colors.warning, ...typeset.row, fontWeight: '600', textAlign: 'center' },
  balance: { color: dark.textQuiet, fontWeight: '600' },
});
