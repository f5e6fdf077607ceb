import { BlurModal } from '../../../theme/dialogs/BlurModal';
import { DialogCard } from '../../../theme/dialogs/DialogCard';
import { exitToLobby } from '../../session/ends/leaveTable';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';

interface TableNoticeProps {
  visible: boolean;
  title: string;
  text: string;
  wayOut?: string;
}

/** It leads out of the table alone. */
function TableNotice({ visible, title, text, wayOut = 'Voltar ao menu' }: TableNoticeProps) {
  const table = useGameTable();
  const leave = () => exitToLobby(table);
  return (
    <BlurModal visible={visible} onRequestClose={leave}>
      <DialogCard title={title} text={text} main={{ title: wayOut, onPress: leave }} />
    </BlurModal>
  );
}

/** The others of a free-for-all play on. */
export const FfaLeftNotice = () => (
  <TableNotice
    visible={useGameTableState(({ ffaLeftNoticeOpen, resultOpen }) => ffaLeftNoticeOpen && !resultOpen)}
    title="Você saiu da partida"
    text="O resultado fica no seu histórico."
  />
);

/** The match ended while the player was away, and its result is not known here. */
export const MatchOverNotice = () => (
  <TableNotice
    visible={useGameTableState(({ matchOverNoticeOpen, resultOpen }) => matchOverNoticeOpen && !resultOpen)}
    title="Esta partida já terminou"
    text="Confira o resultado no seu histórico e saldo."
  />
);

/** Not everybody came to a paid table. */
export function CancelledNotice() {
  const notice = useGameTableState(({ cancelNotice }) => cancelNotice);
  const isRequeued = useGameTableState((state) => state.isRequeued);
  return (
    <TableNotice
      visible={notice !== null}
      title="Partida cancelada"
      text={notice ?? ''}
      wayOut={isRequeued ? 'Voltar à fila' : undefined}
    />
  );
}
