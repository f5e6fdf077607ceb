import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import KeyRound from 'lucide-react-native/icons/key-round';
import { openRoute } from '../../navigation/navigationRef';
import { openWhatsAppInvite } from '../../social/referralInvite';
import { toast } from '../../store/toast.store';
import { Button } from '../../theme/Button';
import { Icon, IconMessage } from '../../theme/icons';
import { ProgressBar } from '../../theme/ProgressBar';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { counted } from '../../utils/counted';
import { VIP_MENU_ENABLED } from '../../utils/vipMenu';
import type { TournamentAccessKind, TournamentLockState } from './accessRules';
import { activeFriendRequirementLine, activeFriendsProgressLine } from './accessTexts';
import type { TournamentRecord } from '../../store/tournamentRecord';
import type { ReferralProps } from './cardProps';
import { Padlock } from '../parts/drawings';

interface TournamentCardLockOverlayProps {
  tournament: TournamentRecord;
  lock: TournamentLockState;
  referral: ReferralProps;
  /** Where nothing else tells which tournament this is. */
  title?: string;
  /** When the tournament starts. */
  start?: string;
  onEnterCode: () => void;
}

const Seal = ({ label }: { label: string }) => (
  <Text accessibilityLabel={label} style={styles.seal}>
    VIP
  </Text>
);

async function inviteFriends(link: string | null): Promise<void> {
  if (!link) return toast.error('Não foi possível carregar seu link de indicação. Tente de novo.');
  await openWhatsAppInvite(link).catch(() => toast.error('Não foi possível abrir o WhatsApp.'));
}

/** Even a friend who has yet to play is to be seen on the bar. */
const LEAST_SHARE = 0.04;

function FriendsWanted({ required, referral }: { required: number; referral: ReferralProps }) {
  const { myActiveReferrals: active, referralPendingReferrals: pending } = referral;
  return (
    <>
      <Text
        numberOfLines={2}
        style={styles.title}
      >{`Convide ${counted(required, 'amigo', 'amigos')} para desbloquear`}</Text>
      <Text style={styles.hint}>{activeFriendRequirementLine(referral.referralMinGamesForActive)}</Text>
      {(active > 0 || pending > 0) && (
        <>
          <Text style={styles.progress}>{activeFriendsProgressLine(active, required)}</Text>
          <ProgressBar
            height={8}
            share={Math.max(LEAST_SHARE, active / required)}
            style={styles.progressBar}
          />
        </>
      )}
      <Button
        title="Convidar pelo WhatsApp"
        before={<IconMessage size={18} strokeWidth={2.3} color={colors.textOnPrimary} />}
        onPress={() => void inviteFriends(referral.referralShareUrl)}
        style={styles.button}
      />
    </>
  );
}

const CodeWanted = ({ partner, onEnter }: { partner?: string; onEnter: () => void }) => (
  <>
    <Text style={styles.title}>Este torneio exige uma senha.</Text>
    {partner && (
      <Text numberOfLines={2} style={styles.hint}>
        {partner}
      </Text>
    )}
    <Button
      title="Digitar código"
      accessibilityLabel="Digitar código de acesso"
      before={<Icon icon={KeyRound} size={18} strokeWidth={2.3} color={colors.textOnPrimary} />}
      onPress={onEnter}
      style={styles.button}
    />
  </>
);

const MembershipWanted = () => (
  <>
    <Seal label="Torneio exclusivo VIP" />
    <Text numberOfLines={3} style={styles.title}>
      Exclusivo para assinantes Pedravox VIP
    </Text>
    <Text style={styles.hint}>É preciso ter um período de VIP ativo para se inscrever neste torneio.</Text>
    <Button
      title="Conhecer VIP"
      accessibilityLabel="Conhecer Pedravox VIP"
      onPress={() => void openRoute('Vip')}
      style={styles.button}
    />
  </>
);

/** Stands in the place of a tournament's details, and says what opens them. */
export function TournamentCardLockOverlay({
  tournament,
  lock: { vipSeal, kind, opensLine },
  referral,
  title,
  start,
  onEnterCode,
}: TournamentCardLockOverlayProps) {
  if (kind === 'membership_vip' && !VIP_MENU_ENABLED) return null;
  const wanted: Record<TournamentAccessKind, ReactNode> = {
    membership_vip: <MembershipWanted />,
    vip: <FriendsWanted required={tournament.min_active_referrals} referral={referral} />,
    exclusive: <CodeWanted partner={tournament.partner_name} onEnter={onEnterCode} />,
  };
  return (
    <View style={styles.lock}>
      {title && <Text style={styles.subject}>{title}</Text>}
      {kind === 'time' ? (
        <>
          {vipSeal && <Seal label="Torneio VIP" />}
          <View accessible accessibilityLabel="Trancado" style={styles.plate}>
            <Padlock size={18} />
            <Text style={styles.plateText}>TRANCADO</Text>
          </View>
          <Text style={styles.opens}>{opensLine}</Text>
        </>
      ) : (
        <>
          <Padlock size={30} accessibilityLabel="Bloqueado" />
          {wanted[kind]}
          {opensLine && <Text style={styles.footnote}>{opensLine}</Text>}
        </>
      )}
      {start && (
        <Text
          numberOfLines={2}
          style={[styles.footnote, opensLine && kind !== 'time' && styles.nextFootnote]}
        >
          {start}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  lock: {
    minHeight: 220,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 16,
    paddingHorizontal: 20,
    borderBottomLeftRadius: 11,
    borderBottomRightRadius: 11,
    backgroundColor: 'rgba(6,12,9,0.96)',
  },
  subject: { marginBottom: 12, color: dark.textQuiet, ...typeset.hint, fontWeight: '600' },
  title: {
    maxWidth: 190,
    marginTop: 10,
    color: dark.text,
    ...typeset.money,
    fontWeight: '800',
    textAlign: 'center',
  },
  hint: { maxWidth: 270, marginTop: 4, color: dark.textQuiet, ...typeset.hint, textAlign: 'center' },
  progress: { marginTop: 12, color: dark.text, ...typeset.hint, fontWeight: '700' },
  progressBar: { width: '100%', maxWidth: 280, marginTop: 6 },
  button: {
    width: '100%',
    maxWidth: 280,
    minHeight: 50,
    marginTop: 14,
    marginBottom: 3,
    paddingHorizontal: 12,
  },
  plate: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    borderWidth: 1.5,
    borderColor: '#D9AE55',
    borderRadius: 8,
  },
  plateText: { color: '#F6DF9E', ...typeset.label, fontWeight: '800', letterSpacing: 1.5 },
  seal: {
    marginBottom: 8,
    paddingHorizontal: 8,
    borderRadius: 6,
    backgroundColor: '#D9AE55',
    color: '#241A04',
    ...typeset.tiny,
    lineHeight: 18,
    fontWeight: '800',
    letterSpacing: 0.6,
  },
  opens: { marginTop: 12, color: dark.text, ...typeset.text, fontWeight: '600', textAlign: 'center' },
  footnote: { marginTop: 10, color: dark.textSecond, ...typeset.small, textAlign: 'center' },
  nextFootnote: { marginTop: 2 },
});
