import { memo, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { FadeIn } from '../../theme/motion/FadeIn';
import { GrowingTexts } from '../../theme/Text';
import { useTimeFact } from '../../theme/useTimeFact';
import { startNearness, tournamentListCardView } from './listCardView';
import { CARD_THEMES } from './cardLooks';
import type { TournamentCardProps } from './cardProps';
import { TournamentCardDetails } from './TournamentCardDetails';
import { TournamentCardHeader } from './TournamentCardHeader';
import { TournamentCardLockOverlay } from './TournamentCardLockOverlay';
import { TournamentReferralVipPanel } from './TournamentReferralVipPanel';
import type { TournamentRecord } from '../../store/tournamentRecord';

interface TournamentListCardProps extends TournamentCardProps {
  ref?: Ref<View>;
  /** The details are open. */
  expanded?: boolean;
  onToggle?: (id: string) => void;
  /** What the player has pressed has yet to answer. */
  isJoining?: boolean;
  onJoin: (tournament: TournamentRecord) => void;
}

/** A tournament of the list. Both callbacks must stay the same, or every card is drawn anew. */
export const TournamentListCard = memo(function TournamentListCard({
  ref,
  t,
  houseEdgePercent,
  membershipVipActive = false,
  expanded = false,
  onToggle,
  onJoin,
  isJoining = false,
  ...referral
}: TournamentListCardProps) {
  // The start comes near without any news of the server.
  useTimeFact(() => startNearness(t));
  const { myActiveReferrals, referralMinGamesForActive, referralPendingReferrals } = referral;
  const view = tournamentListCardView(t, { houseEdgePercent, myActiveReferrals, membershipVipActive });
  const join = () => onJoin(t);
  return (
    <View ref={ref} style={[styles.card, CARD_THEMES[view.variant].card, t.am_enrolled && styles.enrolled]}>
      <TournamentCardHeader tournament={t} view={view} isOpen={expanded} onPress={() => onToggle?.(t.id)} />
      {expanded && (
        <FadeIn style={styles.open}>
          {view.lock ? (
            <TournamentCardLockOverlay
              tournament={t}
              lock={view.lock}
              referral={referral}
              start={view.start}
              onEnterCode={join}
            />
          ) : (
            <GrowingTexts value>
              <TournamentCardDetails tournament={t} view={view} onJoin={join} isJoining={isJoining}>
                <TournamentReferralVipPanel
                  compact
                  minActiveReferrals={t.min_active_referrals}
                  myActiveReferrals={myActiveReferrals}
                  minGamesForActive={referralMinGamesForActive}
                  pendingReferrals={referralPendingReferrals}
                />
              </TournamentCardDetails>
            </GrowingTexts>
          )}
        </FadeIn>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { flexGrow: 1, borderWidth: 1, borderRadius: 12 },
  enrolled: { borderWidth: 2, borderColor: '#22C55E' },
  open: { minHeight: 220, borderTopWidth: 1, borderTopColor: 'rgba(255,255,255,0.09)' },
});
