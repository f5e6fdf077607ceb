import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Calendar from 'lucide-react-native/icons/calendar';
import MapPin from 'lucide-react-native/icons/map-pin';
import type { Face } from '../../theme/EdgedFace';
import { EdgePressable } from '../../theme/EdgePressable';
import { Icon } from '../../theme/icons';
import { litAt } from '../../theme/litFromAbove';
import { PLAY_FACE } from '../../theme/playFace';
import { Text } from '../../theme/Text';
import { TileGroove } from '../../theme/TileGroove';
import { dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatPrice } from '../../utils/formatBrl';
import { tournamentCardLockKind } from './accessRules';
import { registrationOpensSubtitle } from './accessTexts';
import { listTile } from './cardLooks';
import type { TournamentCardProps } from './cardProps';
import { Padlock } from '../parts/drawings';
import { TournamentCardLockOverlay } from './TournamentCardLockOverlay';
import { TournamentPrizeDisplayView } from '../parts/TournamentPrizeDisplayView';
import { TournamentReferralVipPanel } from './TournamentReferralVipPanel';
import type { TournamentRecord } from '../../store/tournamentRecord';

interface InPersonTournamentCardProps extends TournamentCardProps {
  onPress: (tournament: TournamentRecord) => void;
}

const TICKET_FACE: Face = { ...PLAY_FACE, colors: ['#B93C34', '#8E2620'], edge: '#47100D' };

// Made once: on a phone it takes longer than all else in the card.
const startFormat = new Intl.DateTimeFormat('pt-BR', {
  weekday: 'short',
  day: '2-digit',
  month: 'short',
  hour: '2-digit',
  minute: '2-digit',
});

function formatStart(startsAt: string): string {
  const start = new Date(startsAt);
  return Number.isNaN(start.getTime()) ? '—' : startFormat.format(start);
}

const Figure = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.figure}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

/** A tournament that is played at real tables. A ticket opens it. */
export const InPersonTournamentCard = memo(function InPersonTournamentCard({
  t,
  houseEdgePercent,
  membershipVipActive,
  onPress,
  ...referral
}: InPersonTournamentCardProps) {
  const { am_enrolled: hasTicket, entry_fee: fee, name } = t;
  const lockKind = tournamentCardLockKind(t, referral.myActiveReferrals, membershipVipActive);
  const opensLine = registrationOpensSubtitle(t);
  if (lockKind)
    return (
      <View style={[styles.card, styles.locked]}>
        <TournamentCardLockOverlay
          tournament={t}
          title={name}
          lock={{ kind: lockKind, opensLine: null, vipSeal: false }}
          referral={referral}
          onEnterCode={() => onPress(t)}
        />
      </View>
    );
  return (
    <View style={[styles.card, hasTicket && styles.enrolled]}>
      <Image source={require('../../../assets/tournaments/praca-dourada.png')} style={styles.pavement} />
      <View style={styles.row}>
        <Text style={styles.pill}>PRESENCIAL</Text>
        {hasTicket && <Text style={[styles.pill, styles.enrolledPill]}>JÁ INSCRITO</Text>}
        {opensLine && (
          <View style={[styles.pill, styles.lockPill]}>
            <Padlock size={13} accessibilityLabel="Trancado" />
          </View>
        )}
      </View>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <View style={styles.row}>
        <Icon icon={MapPin} size={14} strokeWidth={2.2} color={ivory.face[1]} />
        <Text numberOfLines={1} style={styles.place}>
          {t.address?.split(',')[0] ?? 'Local a confirmar'}
        </Text>
      </View>
      <View style={styles.tile}>
        <Figure label="INGRESSO" value={formatPrice(fee)} />
        <TileGroove inset={8} />
        <View style={[styles.figure, styles.prize]}>
          <TournamentPrizeDisplayView
            compact
            onIvory
            showBonusNote={false}
            tournament={t}
            houseEdgePercent={houseEdgePercent}
            valueStyle={[styles.value, styles.prizeValue]}
          />
        </View>
        <TileGroove inset={8} />
        <Figure label="VAGAS" value={`${t.current_players}/${t.max_players}`} />
      </View>
      {opensLine && (
        <View style={[styles.row, styles.opens]}>
          <Padlock size={15} />
          <Text style={styles.when}>{opensLine}</Text>
        </View>
      )}
      <TournamentReferralVipPanel
        compact
        minActiveReferrals={t.min_active_referrals}
        myActiveReferrals={referral.myActiveReferrals}
        minGamesForActive={referral.referralMinGamesForActive}
        pendingReferrals={referral.referralPendingReferrals}
      />
      <View style={styles.foot}>
        <Icon icon={Calendar} size={15} strokeWidth={2.2} color={ivory.face[1]} />
        <Text style={[styles.when, styles.start]}>{formatStart(t.starts_at)}</Text>
        <EdgePressable
          clicks
          face={hasTicket ? PLAY_FACE : TICKET_FACE}
          accessibilityLabel={`${hasTicket ? 'Ver ingresso do torneio' : 'Ver torneio presencial'} ${name}`}
          hitSlop={2}
          onPress={() => onPress(t)}
          style={styles.button}
        >
          <Text style={styles.buttonLabel}>{hasTicket ? 'MEU INGRESSO' : 'INGRESSO'}</Text>
        </EdgePressable>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    padding: 10,
    borderWidth: 1,
    borderColor: '#B8766F',
    borderRadius: 12,
    backgroundColor: '#2A1A12',
    ...litAt(120, 'rgba(0,0,0,0.4)', 'rgba(248,113,113,0.2)'),
  },
  enrolled: { padding: 9, borderWidth: 2, borderColor: dark.greenBright },
  locked: { padding: 0 },
  pavement: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    minWidth: 448,
    height: 240,
    zIndex: -1,
    opacity: 0.08,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  pill: {
    height: 20,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: '#F3A19A',
    borderRadius: 10,
    color: '#FFD9D4',
    ...typeset.tiny,
    lineHeight: 18,
    fontWeight: '700',
    letterSpacing: 0.4,
  },
  enrolledPill: {
    borderColor: dark.greenBright,
    backgroundColor: 'rgba(34,197,94,0.14)',
    color: '#86EFAC',
  },
  lockPill: { justifyContent: 'center', paddingHorizontal: 6 },
  name: { marginTop: 6, marginBottom: 1, color: dark.text, ...typeset.money, fontWeight: '800' },
  place: { flexShrink: 1, color: dark.textQuiet, ...typeset.hint },
  tile: {
    ...listTile,
    minHeight: 54,
    flexDirection: 'row',
    paddingVertical: 4,
    marginTop: 10,
    marginRight: 1,
    marginBottom: 2,
  },
  figure: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  prize: { flex: 1.25 },
  label: { color: ivory.label, ...typeset.tiny, fontWeight: '700', letterSpacing: 0.2 },
  value: {
    color: ivory.ink,
    ...typeset.label,
    fontWeight: '800',
    letterSpacing: -0.3,
    fontVariant: ['tabular-nums'],
  },
  prizeValue: { color: ivory.prize },
  opens: { marginTop: 8 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 8 },
  when: { flexShrink: 1, color: ivory.face[1], ...typeset.hint, fontWeight: '600' },
  start: { flexGrow: 1 },
  button: {
    height: 40,
    justifyContent: 'center',
    marginBottom: 2,
    paddingHorizontal: 16,
    borderRadius: radius.md,
  },
  buttonLabel: { color: dark.text, ...typeset.label, fontWeight: '700' },
});
