import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconChevronRight, IconTick } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { dark, ivory, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { counted } from '../../utils/counted';
import { activeFriendRequirementLine, activeFriendsProgressLine } from './accessTexts';
import { STATUS_TONES } from './cardLooks';

interface TournamentReferralVipPanelProps {
  minActiveReferrals: number;
  myActiveReferrals: number;
  /** What a friend plays to count as active. */
  minGamesForActive: number;
  pendingReferrals: number;
  /** Inside a card. */
  compact?: boolean;
}

/** How far the player is with the friends that a tournament asks for. Nothing where it asks for none. */
export function TournamentReferralVipPanel({
  minActiveReferrals: required,
  myActiveReferrals: active,
  minGamesForActive,
  pendingReferrals: pending,
  compact = false,
}: TournamentReferralVipPanelProps) {
  if (required <= 0) return null;
  const isMet = active >= required;
  return (
    <View style={[styles.panel, compact && styles.compact]}>
      <Text numberOfLines={3} style={styles.text}>
        {activeFriendRequirementLine(minGamesForActive)}
      </Text>
      {(active > 0 || pending > 0) && (
        <View style={styles.progress}>
          {isMet && <IconTick size={15} strokeWidth={3} color={STATUS_TONES.open} />}
          <Text style={[styles.progressText, isMet && styles.met]}>
            {activeFriendsProgressLine(active, required)}
          </Text>
        </View>
      )}
      {pending > 0 && (
        <Text style={styles.text}>{counted(pending, 'amigo pendente', 'amigos pendentes')}</Text>
      )}
      {!isMet && (
        <EdgePressable
          clicks
          accessibilityRole="link"
          hitSlop={8}
          onPress={() => void openRoute('ReferFriends', { navContext: 'torneio' })}
          style={styles.link}
        >
          <Text style={styles.linkText}>Indique amigos</Text>
          <IconChevronRight size={16} strokeWidth={2.4} color={ivory.link} />
        </EdgePressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    padding: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.1)',
    borderRadius: radius.md,
    backgroundColor: 'rgba(5,12,9,0.5)',
  },
  compact: { paddingVertical: 10 },
  text: { color: dark.textQuiet, ...typeset.small },
  progress: { flexDirection: 'row', alignItems: 'center', gap: 5, marginTop: 4 },
  progressText: { color: dark.text, ...typeset.hint, fontWeight: '700' },
  met: { color: STATUS_TONES.open },
  link: {
    height: 28,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 2,
    marginBottom: -6,
  },
  linkText: { color: ivory.link, ...typeset.row, fontWeight: '600' },
});
