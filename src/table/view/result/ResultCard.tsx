import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../../theme/Button';
import { LiveText } from '../../../theme/LiveText';
import { Text } from '../../../theme/Text';
import { dark } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { MatchPrimaryButton } from '../../results/MatchPrimaryButton';
import { MatchPrize } from '../../results/MatchPrize';
import { MatchResultHero } from '../../results/MatchResultHero';
import { MatchResultSurface } from '../../results/MatchResultSurface';
import { MatchScoreboard } from '../../results/MatchScoreboard';
import { teamScoreRows } from '../../results/teamScoreRows';
import { ffaResultRows } from '../../rules/ffaStandings';
import { AfterMatch } from './AfterMatch';
import { FfaStandings } from './FfaStandings';
import { summarizeMatchResult, type FinishedMatch } from './matchResultSummary';

interface ResultCardProps extends FinishedMatch {
  nameForUser: (userId: string) => string;
  /** What the club gave back of this match. */
  rebateNotice?: string | null;
  /** Absent where the match cannot be played again. */
  playAgain?: ComponentProps<typeof MatchPrimaryButton>;
  onExit: () => void;
  after: ComponentProps<typeof AfterMatch>;
}

/** How a match outside a tournament ended for the viewer. */
export function ResultCard({
  nameForUser,
  rebateNotice,
  playAgain,
  onExit,
  after,
  ...match
}: ResultCardProps) {
  const { tone, hero, scores, notes, money, disclaimer } = summarizeMatchResult(match);
  const players = [match.result, match.fallbackPlayers, nameForUser, match.userId] as const;
  return (
    <MatchResultSurface
      tone={tone}
      actions={
        <>
          {playAgain ? (
            <>
              <MatchPrimaryButton {...playAgain} />
              <Button title="Voltar ao menu" variant="quiet" onPress={onExit} style={styles.exit} />
            </>
          ) : (
            <MatchPrimaryButton label="Voltar ao menu" onPress={onExit} />
          )}
          <AfterMatch {...after} />
        </>
      }
    >
      <MatchResultHero tone={tone} {...hero} />
      {scores === 'sides' && <MatchScoreboard rows={teamScoreRows(...players)} />}
      {notes.map((note) => (
        <Text key={note} style={styles.note}>
          {note}
        </Text>
      ))}
      {scores === 'standings' && <FfaStandings rows={ffaResultRows(...players)} />}
      {money && <MatchPrize tone={tone} {...money} />}
      {disclaimer && <Text style={styles.disclaimer}>{disclaimer}</Text>}
      <View style={!rebateNotice && styles.awaited}>
        <LiveText text={rebateNotice} style={styles.note} />
      </View>
    </MatchResultSurface>
  );
}

const styles = StyleSheet.create({
  exit: {
    width: '100%',
    maxWidth: 320,
    minHeight: 46,
    marginTop: 3,
    backgroundColor: 'rgba(255,255,255,0.06)',
  },
  // Takes no room between the others before there is something to say.
  awaited: { position: 'absolute' },
  note: { color: dark.text, ...typeset.text, textAlign: 'center' },
  disclaimer: { color: dark.textSecond, ...typeset.hint, textAlign: 'center' },
});
