import Ticket from 'lucide-react-native/icons/ticket';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LobbyPage } from '../frame/LobbyPage';
import { openRoute } from '../navigation/navigationRef';
import { observeSocketEvents } from '../services/observeSocketEvents';
import { useServerData } from '../services/useServerData';
import { Button } from '../theme/Button';
import { useCloseOnLeave } from '../theme/dialogs/useCloseOnLeave';
import { LoadState } from '../theme/LoadState';
import { StateCard, StateIcon } from '../theme/StateCard';
import { Text } from '../theme/Text';
import { dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { readTickets } from './tickets/tournamentTicket';
import { TicketCard } from './tickets/TicketCard';
import { TicketSheet } from './tickets/TicketSheet';

const NoTickets = () => (
  <StateCard
    drawing={<StateIcon icon={Ticket} label="Ingressos" />}
    title="Nenhum ingresso ainda"
    text="Compre um ingresso na aba Torneios para eventos presenciais."
  >
    <Button
      title="Ver torneios"
      style={styles.toTournaments}
      onPress={() => void openRoute('Main', { tab: 'torneios' })}
    />
  </StateCard>
);

/** The player's places at tournaments that are played in person. */
export function MyTicketsScreen() {
  const tickets = useServerData('/game/tournaments/my-tickets', readTickets, { tellsOwnErrors: true });
  const { data, reload } = tickets;
  const [openId, setOpenId] = useState('');
  const close = () => setOpenId('');
  useCloseOnLeave(close);
  // The code on the screen would open no door.
  useEffect(() => observeSocketEvents({ 'tournament:cancelled': () => void reload() }), [reload]);
  return (
    <>
      <LobbyPage style={styles.column} refresh={tickets}>
        <Text accessibilityRole="header" style={styles.title}>
          Minhas inscrições
        </Text>
        <Text style={styles.subtitle}>Ingressos de torneios presenciais</Text>
        <LoadState of={tickets} failureText="Não foi possível carregar seus ingressos.">
          {(list) =>
            list.length === 0 ? (
              <NoTickets />
            ) : (
              <View style={styles.list}>
                {list.map((ticket) => (
                  <TicketCard key={ticket.id} ticket={ticket} onOpen={({ id }) => setOpenId(id)} />
                ))}
              </View>
            )
          }
        </LoadState>
      </LobbyPage>
      <TicketSheet ticket={data?.find(({ id }) => id === openId) ?? null} onClose={close} />
    </>
  );
}

const styles = StyleSheet.create({
  column: { paddingTop: 16, paddingHorizontal: 12 },
  title: { color: dark.text, ...typeset.page },
  subtitle: { marginTop: 2, marginBottom: 14, color: dark.textSecond, ...typeset.row },
  list: { gap: 14 },
  toTournaments: { height: 44, paddingVertical: 0, paddingHorizontal: 20 },
});
