import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Calendar from 'lucide-react-native/icons/calendar';
import Store from 'lucide-react-native/icons/store';
import { openRoute } from '../../navigation/navigationRef';
import { Button } from '../../theme/Button';
import { Icon, IconArrowRight, IconUser, IconUsers, type NamedIcon } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatPrice } from '../../utils/formatBrl';
import { VIP_MENU_ENABLED } from '../../utils/vipMenu';
import { tournamentCardPrimaryAction, tournamentModeLine, type TournamentListCardView } from './listCardView';
import type { TournamentRecord } from '../../store/tournamentRecord';
import { STATUS_TONES } from './cardLooks';
import { TournamentCardPrize } from './TournamentCardPrize';

const Line = ({ icon, lines = 1, children }: { icon: NamedIcon; lines?: number; children: string }) => (
  <View style={styles.line}>
    <Icon icon={icon} size={16} strokeWidth={2} color={dark.textSecond} style={styles.icon} />
    <Text numberOfLines={lines} style={styles.lineText}>
      {children}
    </Text>
  </View>
);

const VipNote = () => (
  <View style={styles.vip}>
    <Text style={styles.vipTitle}>Exclusivo para VIPs</Text>
    <Text style={styles.lineText}>Somente quem tem Pedravox VIP ativo pode se inscrever neste torneio.</Text>
    <Button variant="quiet" size="sm" title="Ver VIP" onPress={() => void openRoute('Vip')} />
  </View>
);

interface TournamentCardDetailsProps {
  tournament: TournamentRecord;
  view: TournamentListCardView;
  onJoin: () => void;
  /** The way in is being looked at. */
  isJoining: boolean;
  /** Stands above the button. */
  children?: ReactNode;
}

export function TournamentCardDetails({
  tournament,
  view,
  onJoin,
  isJoining,
  children,
}: TournamentCardDetailsProps) {
  const { current_players: players, entry_fee: fee, max_players: seats, mode, name } = tournament;
  const { disabled, label } = tournamentCardPrimaryAction(tournament);
  return (
    <View style={styles.details}>
      <View style={styles.lines}>
        {tournament.requires_access_code && tournament.partner_name && (
          <Line icon={Store}>{tournament.partner_name}</Line>
        )}
        <Line lines={2} icon={mode === null || mode === 'INDIVIDUAL_1V1' ? IconUser : IconUsers}>
          {tournamentModeLine(tournament)}
        </Line>
        <Line icon={Calendar} lines={2}>
          {view.start}
        </Line>
      </View>
      {VIP_MENU_ENABLED && tournament.requires_active_vip && <VipNote />}
      <TournamentCardPrize prize={view.prize} variant={view.variant} />
      <View style={styles.stats}>
        <Text style={styles.stat}>
          Entrada <Text style={[styles.figure, fee <= 0 && styles.free]}>{formatPrice(fee)}</Text>
        </Text>
        <View style={styles.seats}>
          <IconUser size={15} strokeWidth={2.2} color={dark.textSecond} />
          <Text style={styles.stat}>
            <Text style={styles.figure}>{`${players}/${seats}`}</Text>
            {'\u00A0jogadores'}
          </Text>
        </View>
      </View>
      {children}
      <Button
        title={label}
        disabled={disabled}
        busy={isJoining}
        accessibilityLabel={`${label}: ${name}`}
        after={!disabled && <IconArrowRight size={18} strokeWidth={2.5} color={colors.textOnPrimary} />}
        onPress={onJoin}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  details: { gap: 12, padding: 12 },
  lines: { gap: 6 },
  line: { flexDirection: 'row', gap: 8 },
  icon: { marginTop: 1 },
  lineText: { flexShrink: 1, color: dark.textQuiet, ...typeset.hint },
  vip: { gap: 6 },
  vipTitle: { color: dark.text, ...typeset.row, fontWeight: '700' },
  stats: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 },
  stat: { color: dark.textQuiet, ...typeset.hint, fontVariant: ['tabular-nums'] },
  figure: { color: dark.text, fontWeight: '700' },
  free: { color: STATUS_TONES.open },
  seats: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  button: { minHeight: 50, marginBottom: 3 },
});
