import { useLobbyStore } from '../../lobby/lobby.store';
import { openRoute } from '../../navigation/navigationRef';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import type { ActiveEnrolment } from './joinRefusal';
import { EnrolmentConfirmation } from './EnrolmentConfirmation';
import { InPersonTicketForm } from './InPersonTicketForm';
import type { ReferralProps } from '../list/cardProps';
import type { TournamentEntry } from './useTournamentEntry';

interface ActiveEnrolmentNoticeProps extends ActiveEnrolment {
  onClose: () => void;
}

/** Nobody waits for two tournaments at once. */
function ActiveEnrolmentNotice({ message, isInPerson, room, onClose }: ActiveEnrolmentNoticeProps) {
  const goThere = () => {
    onClose();
    if (isInPerson) openRoute('MyTickets');
    else openRoute('TournamentWaiting', room);
  };
  return (
    <DialogCard
      title="Inscrição ativa"
      text={message}
      main={{ title: isInPerson ? 'Minhas inscrições' : 'Ver torneio ativo', onPress: goThere }}
      second={{ title: 'Fechar', onPress: onClose }}
    />
  );
}

interface TournamentEntryModalsProps {
  entry: TournamentEntry;
  friends: ReferralProps;
}

/** What stands between a tournament's card and its waiting room. */
export function TournamentEntryModals({ entry, friends }: TournamentEntryModalsProps) {
  const { question, isJoining, close, handleJoinTournament, handleJoinInPersonTournament } = entry;
  const houseEdgePercent = useLobbyStore(({ config }) => config.houseEdgePercent);
  const common = { houseEdgePercent, friends, isBusy: isJoining, onClose: close };
  const leave = () => {
    if (!isJoining) close();
  };
  return (
    <BlurModal visible={question !== null} onRequestClose={leave}>
      {question?.kind === 'enrolled' && <ActiveEnrolmentNotice {...question} onClose={close} />}
      {question?.kind === 'enrolment' && (
        <EnrolmentConfirmation
          {...common}
          tournament={question.tournament}
          onConfirm={() => void handleJoinTournament(question.tournament)}
        />
      )}
      {question?.kind === 'ticket' && (
        <InPersonTicketForm
          {...common}
          tournament={question.tournament}
          onBuy={(name, cpf) => void handleJoinInPersonTournament(question.tournament, name, cpf)}
        />
      )}
      <DialogBackdrop onPress={leave} />
    </BlurModal>
  );
}
