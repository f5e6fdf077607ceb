import { StyleSheet, View } from 'react-native';
import { CardPressable } from '../../theme/CardPressable';
import { IconChevronDown } from '../../theme/icons';
import { animateNextLayout } from '../../theme/motion/animateNextLayout';
import { MovingView } from '../../theme/motion/MovingView';
import { useHalfTurn } from '../../theme/motion/useHalfTurn';
import { ProgressBar } from '../../theme/ProgressBar';
import { GrowingTexts, Text } from '../../theme/Text';
import { TileGroove } from '../../theme/TileGroove';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import { modeHistoryLabel } from '../../utils/gameModes';
import { joinLastWords } from '../../utils/joinLastWords';
import { VIP_MENU_ENABLED } from '../../utils/vipMenu';
import type { TournamentCardPrizePanel } from './cardPrizePanel';
import type { TournamentListCardView } from './listCardView';
import type { TournamentRecord } from '../../store/tournamentRecord';
import { listTile, STATUS_TONES } from './cardLooks';

/** Longer amounts, from "R$ 1.000,00" on, are written smaller, and so is the other one on the tile. */
const SHORT_AMOUNT = 10;

function amountStyle(letters: number) {
  if (letters <= SHORT_AMOUNT) return undefined;
  return { fontSize: Math.min(15, (15 * 11) / letters), letterSpacing: -0.5 };
}

const Tag = ({ children }: { children: string }) => <Text style={styles.tag}>{children}</Text>;

/** Stands: what the champion wins above what everybody pays. */
function PrizeTile({ prize, fee }: { prize: TournamentCardPrizePanel; fee: number }) {
  const entry = fee > 0 ? formatBrl(fee) : 'GRÁTIS';
  const size = amountStyle(Math.max(entry.length, prize.isMoney ? prize.headline.length : 0));
  return (
    <View style={styles.tile}>
      <View style={[styles.half, (!prize.isMoney || prize.showBonusBadge) && styles.highHalf]}>
        <Text style={styles.label}>PRÊMIO</Text>
        <Text numberOfLines={2} style={[styles.amount, size, styles.prize, !prize.isMoney && styles.words]}>
          {prize.headline}
        </Text>
        {prize.showBonusBadge && <Text style={styles.bonus}>BÔNUS</Text>}
      </View>
      <TileGroove isAcross inset={8} />
      <View style={styles.half}>
        <Text style={styles.label}>ENTRADA</Text>
        <Text style={[styles.amount, size]}>{entry}</Text>
      </View>
    </View>
  );
}

interface TournamentCardHeaderProps {
  tournament: TournamentRecord;
  view: TournamentListCardView;
  isOpen: boolean;
  onPress: () => void;
}

export function TournamentCardHeader({ tournament, view, isOpen, onPress }: TournamentCardHeaderProps) {
  const { am_enrolled: isEnrolled, current_players: players, max_players: seats, name } = tournament;
  const chevron = useHalfTurn(isOpen);
  const { accessLine, prize, start, status, tone } = view;
  return (
    <CardPressable
      clicks
      accessibilityLabel={`${name}. ${status}. ${prize.headline}. ${isOpen ? 'Recolher' : 'Ver detalhes'}`}
      aria-expanded={isOpen}
      onPress={(press) => {
        animateNextLayout(press);
        onPress();
      }}
      style={[styles.header, isEnrolled && styles.enrolledHeader]}
    >
      <View style={styles.column}>
        <View style={styles.statusRow}>
          <Text style={[styles.status, { color: STATUS_TONES[tone] }]}>{status}</Text>
          {VIP_MENU_ENABLED && tournament.requires_active_vip && !isEnrolled && <Tag>VIP</Tag>}
          {tournament.requires_access_code && !isEnrolled && <Tag>EXCLUSIVO</Tag>}
        </View>
        <GrowingTexts value>
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          <Text numberOfLines={2} style={styles.start}>
            {`${start}\u00a0· ${joinLastWords(modeHistoryLabel(tournament.mode))}`}
          </Text>
          <View style={styles.foot}>
            <Text style={styles.seats}>
              <Text style={styles.count}>{`${players}/${seats}`}</Text> jogadores
            </Text>
            <View style={styles.access}>
              <Text numberOfLines={2} style={styles.accessLine}>
                {accessLine}
              </Text>
              <MovingView {...chevron}>
                <IconChevronDown size={16} color={ivory.link} strokeWidth={2.4} />
              </MovingView>
            </View>
          </View>
        </GrowingTexts>
        <ProgressBar
          share={players / seats}
          color={dark.textSecond}
          accessibilityRole="progressbar"
          accessibilityLabel="Vagas preenchidas"
          aria-valuemin={0}
          aria-valuemax={seats || 1}
          aria-valuenow={Math.min(players, seats)}
          aria-valuetext={`${players} de ${seats} jogadores`}
          style={styles.bar}
        />
      </View>
      <PrizeTile prize={prize} fee={tournament.entry_fee} />
    </CardPressable>
  );
}

const styles = StyleSheet.create({
  header: { flexGrow: 1, flexDirection: 'row', gap: 10, padding: 10 },
  // Its frame is thicker by one.
  enrolledHeader: { padding: 9 },
  column: { flex: 1 },
  statusRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4, marginRight: -8 },
  status: { ...typeset.tiny, fontWeight: '700', letterSpacing: 0.1 },
  tag: {
    marginVertical: -1,
    paddingHorizontal: 4,
    borderRadius: 5,
    backgroundColor: dark.borderHi,
    color: dark.text,
    ...typeset.tiny,
    lineHeight: 16,
    fontWeight: '700',
    letterSpacing: -0.1,
  },
  name: { marginTop: 3, color: dark.text, ...typeset.money, fontWeight: '800' },
  // Into the gap beside the tile, as the line of the status.
  start: { marginTop: 1, marginRight: -8, color: dark.textQuiet, ...typeset.small },
  // What does not fit beside the seats goes above them.
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 6,
    rowGap: 3,
    marginTop: 'auto',
    paddingTop: 8,
  },
  seats: { color: dark.textQuiet, ...typeset.small },
  count: { color: dark.text, fontWeight: '700', fontVariant: ['tabular-nums'] },
  access: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 1, marginRight: -3 },
  accessLine: {
    flexShrink: 1,
    color: ivory.link,
    ...typeset.small,
    fontWeight: '600',
    letterSpacing: -0.15,
  },
  bar: { marginTop: 6 },
  // As high with a line more: the lobby's tables below keep their place from one tournament to the next.
  tile: { ...listTile, width: 104, minHeight: 106, marginRight: 1, marginBottom: 2 },
  half: { flexGrow: 1, flexBasis: 48, justifyContent: 'center', paddingHorizontal: 9 },
  highHalf: { flexBasis: 58 },
  label: {
    color: ivory.label,
    ...typeset.tiny,
    fontWeight: '700',
    letterSpacing: 0.4,
    textAlign: 'right',
  },
  // The commas of both stand under each other.
  amount: {
    color: ivory.ink,
    ...typeset.money,
    fontWeight: '800',
    letterSpacing: -0.3,
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
  },
  prize: { color: ivory.prize },
  words: { ...typeset.hint, lineHeight: 15, letterSpacing: -0.1 },
  bonus: { color: ivory.label, ...typeset.tiny, fontWeight: '700', textAlign: 'right' },
});
