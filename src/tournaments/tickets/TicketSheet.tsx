import Navigation from 'lucide-react-native/icons/navigation';
import { StyleSheet, View } from 'react-native';
import { openUrl } from '../../platform/openUrl';
import { Button } from '../../theme/Button';
import { BottomSheet } from '../../theme/dialogs/BottomSheet';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { FactsList } from '../../theme/FactsList';
import { Icon } from '../../theme/icons';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import { formatWhen, NOT_KNOWN, type TournamentTicket } from './tournamentTicket';
import { monospaced } from './monospaced';

const money = (amount: number | null) => (amount === null ? NOT_KNOWN : formatBrl(amount));

const factsOf = ({ participantName, tournament }: TournamentTicket) =>
  [
    ['Participante:', participantName || NOT_KNOWN],
    ['Data / início:', formatWhen(tournament.startsAt)],
    ['Check-in:', formatWhen(tournament.checkinTime)],
    ['Local:', tournament.address || NOT_KNOWN],
    ['Inscrição:', money(tournament.entryFee)],
    ['Prêmio:', money(tournament.prize)],
  ].map(([label, value]) => ({ label, value, valueStyle: styles.value }));

const Ticket = ({ ticket }: { ticket: TournamentTicket }) => (
  <>
    <DialogTitle style={styles.title}>{ticket.tournament.name}</DialogTitle>
    <IvoryTile edgeRight={1} edgeBelow={3} style={styles.tile}>
      <Text style={styles.label}>Código da inscrição</Text>
      <Text selectable numberOfLines={1} adjustsFontSizeToFit style={styles.code}>
        {ticket.registrationCode || NOT_KNOWN}
      </Text>
    </IvoryTile>
    <FactsList rowHeight={40} facts={factsOf(ticket)} />
    <Text style={styles.note}>
      Apresente este código no check-in. Chegue antes do encerramento do check-in.
    </Text>
  </>
);

interface TicketActionsProps {
  mapsUrl: string;
  onClose: () => void;
}

function TicketActions({ mapsUrl, onClose }: TicketActionsProps) {
  const showWay = () => void openUrl(mapsUrl).catch(() => undefined);
  return (
    <View style={styles.buttons}>
      <Button variant="quiet" title="Fechar" style={styles.button} onPress={onClose} />
      {mapsUrl !== '' && (
        <Button
          title="Como chegar"
          before={<Icon icon={Navigation} size={17} strokeWidth={2.3} color={colors.textOnPrimary} />}
          style={[styles.button, styles.way]}
          textStyle={styles.wayText}
          onPress={showWay}
        />
      )}
    </View>
  );
}

interface TicketSheetProps {
  ticket: TournamentTicket | null;
  onClose: () => void;
}

/** What the player shows at the door, and how to get there. */
export const TicketSheet = ({ ticket, onClose }: TicketSheetProps) => (
  <BottomSheet
    visible={ticket !== null}
    onClose={onClose}
    foot={ticket && <TicketActions mapsUrl={ticket.tournament.mapsUrl} onClose={onClose} />}
  >
    {ticket && <Ticket ticket={ticket} />}
  </BottomSheet>
);

const styles = StyleSheet.create({
  title: { color: dark.text, ...typeset.title },
  tile: {
    alignItems: 'center',
    marginTop: 6,
    marginBottom: 9,
    paddingTop: 11,
    paddingBottom: 10,
    borderRadius: 12,
  },
  label: { color: ivory.label, ...typeset.small, fontWeight: '700' },
  code: { color: ivory.ink, fontSize: 32, lineHeight: 40, ...monospaced, letterSpacing: 3 },
  value: { ...typeset.row, fontWeight: '600' },
  note: { marginTop: 4, color: dark.textQuiet, ...typeset.hint },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 16 },
  button: { flex: 1, minHeight: 50, paddingHorizontal: 8 },
  way: { gap: 7 },
  wayText: { ...typeset.label, letterSpacing: 0 },
});
