import { Image, StyleSheet, View } from 'react-native';
import { Badge } from '../../theme/Badge';
import { IconTick } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsNarrowWindow } from '../../theme/useIsNarrowWindow';
import { joinLastWords } from '../../utils/joinLastWords';
import { enrollmentBanner } from './waitingRoomStatus';
import { waitingFormatLine, waitingPill, type PillTone } from './waitingRoomTexts';
import { TournamentRoundStepper } from './TournamentRoundStepper';
import type { WaitingRoom } from './useWaitingRoom';

const TONES: Record<PillTone, string> = { open: '#4ADE80', warning: colors.warning, over: dark.textQuiet };

function Enrollment({ enrollment }: Pick<WaitingRoom, 'enrollment'>) {
  // Keeps its line from the start, or all below would jump.
  const text = enrollmentBanner(enrollment) ?? '\u00A0';
  const isEnrolled = enrollment === 'enrolled';
  return (
    <View style={styles.enrollment}>
      {isEnrolled && <IconTick size={15} color={TONES.open} strokeWidth={3} />}
      <Text style={[styles.enrollmentText, !isEnrolled && styles.spectator]}>{text}</Text>
    </View>
  );
}

/** Which tournament it is, and how far it has come. */
export function WaitingHero({ room }: { room: WaitingRoom }) {
  const { card, currentRound, enrolment, enrollment, isUnderWay, roundLabel, summary } = room;
  const isNarrow = useIsNarrowWindow();
  const pill = waitingPill(card, roundLabel, summary?.tournament.status);
  return (
    <View style={styles.hero}>
      <View style={styles.title}>
        <Image
          source={require('../../../assets/images/trofeu.png')}
          accessible={false}
          style={styles.trophy}
        />
        <Text accessibilityRole="header" style={[styles.name, isNarrow && typeset.title]}>
          {joinLastWords(enrolment.tournamentName || 'Torneio')}
        </Text>
      </View>
      {card !== 'over' && <Enrollment enrollment={enrollment} />}
      <Text style={styles.format}>{waitingFormatLine(summary, card === 'countdown')}</Text>
      <Badge text={pill.text} color={TONES[pill.tone]} style={styles.pill} />
      {isUnderWay && summary && (
        <View style={styles.stepper}>
          <TournamentRoundStepper
            currentRound={currentRound}
            totalRounds={Math.max(summary.totalRounds, currentRound)}
            bracketSize={summary.bracketSize}
            mode={summary.tournament.mode === 'FFA_4P' ? 'FFA_4P' : undefined}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  hero: { alignItems: 'center', paddingTop: 50, paddingBottom: 14 },
  title: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 9 },
  trophy: { width: 30, height: 30 },
  // With letters spaced, browsers write "1x1" here and "1×1" below.
  name: { flexShrink: 1, color: dark.text, ...typeset.page, textAlign: 'center' },
  enrollment: { flexDirection: 'row', alignItems: 'center', gap: 5, marginTop: 3 },
  enrollmentText: { color: TONES.open, ...typeset.row, fontWeight: '600' },
  spectator: { color: dark.textSecond },
  format: { maxWidth: 310, marginTop: 3, color: dark.textQuiet, ...typeset.hint, textAlign: 'center' },
  pill: { marginTop: 9 },
  stepper: { alignSelf: 'stretch', marginTop: 12 },
});
