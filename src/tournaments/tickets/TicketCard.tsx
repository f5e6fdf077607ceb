import Clock from 'lucide-react-native/icons/clock';
import MapPin from 'lucide-react-native/icons/map-pin';
import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon, IconChevronRight, type NamedIcon } from '../../theme/icons';
import { ivoryFace } from '../../theme/IvoryTile';
import { GrowingTexts, Text } from '../../theme/Text';
import { ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import { formatWhen, NOT_KNOWN, type TournamentTicket } from './tournamentTicket';
import { LyingGroove } from '../parts/LyingGroove';
import { monospaced } from './monospaced';

interface TicketCardProps {
  ticket: TournamentTicket;
  onOpen: (ticket: TournamentTicket) => void;
}

const FACE = { ...ivoryFace, edgeRight: 1, edgeBelow: 3 };

const Line = ({ icon, text }: { icon: NamedIcon; text: string }) => (
  <View style={styles.line}>
    <Icon icon={icon} size={15} strokeWidth={2.2} color={ivory.label} />
    <Text numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </View>
);

/** A ticket is a tile: the code above its groove, time and place below. */
export function TicketCard({ ticket, onOpen }: TicketCardProps) {
  const { address, entryFee, name, prize, startsAt } = ticket.tournament;
  const fee = `Inscrição ${entryFee === null ? NOT_KNOWN : formatBrl(entryFee)}`;
  return (
    <GrowingTexts value={false}>
      <EdgePressable clicks face={FACE} style={styles.tile} onPress={() => onOpen(ticket)}>
        <View style={styles.head}>
          <View style={styles.title}>
            <Text numberOfLines={2} style={styles.name}>
              {name}
            </Text>
            <Text numberOfLines={1} style={styles.code}>
              {ticket.registrationCode || NOT_KNOWN}
            </Text>
          </View>
          <IconChevronRight size={20} strokeWidth={2.4} color={ivory.label} />
        </View>
        <LyingGroove />
        <View style={styles.lines}>
          <Line icon={Clock} text={formatWhen(startsAt)} />
          {address !== '' && <Line icon={MapPin} text={address} />}
          <Text style={styles.money}>
            {fee}
            {prize !== null && prize > 0 && ` · Prêmio ${formatBrl(prize)}`}
          </Text>
        </View>
      </EdgePressable>
    </GrowingTexts>
  );
}

const styles = StyleSheet.create({
  tile: { marginBottom: 3, borderRadius: 12 },
  head: {
    flexDirection: 'row',
    gap: 8,
    paddingTop: 12,
    paddingRight: 12,
    paddingBottom: 11,
    paddingLeft: 16,
  },
  title: { flex: 1, gap: 3 },
  name: { color: ivory.ink, ...typeset.money, fontWeight: '800' },
  code: { color: ivory.prize, ...typeset.title, ...monospaced, letterSpacing: 1 },
  lines: { gap: 5, paddingTop: 11, paddingHorizontal: 16, paddingBottom: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  text: { flexShrink: 1, color: '#3B3A2C', ...typeset.hint, fontVariant: ['tabular-nums'] },
  money: { color: ivory.ink, ...typeset.hint, fontWeight: '700', fontVariant: ['tabular-nums'] },
});
