import { StyleSheet } from 'react-native';
import { Text } from '../../../theme/Text';
import { MatchPrimaryButton } from '../../results/MatchPrimaryButton';
import { MatchPrize } from '../../results/MatchPrize';
import { MatchResultActions } from '../../results/MatchResultActions';
import { MatchResultHero } from '../../results/MatchResultHero';
import { MatchResultSurface } from '../../results/MatchResultSurface';
import { MatchScoreboard } from '../../results/MatchScoreboard';
import { teamScoreRows } from '../../results/teamScoreRows';
import { ffaResultRows } from '../../rules/ffaStandings';
import { FfaStandings } from './FfaStandings';
import { summarizeMatchResult, type FinishedMatch } from './matchResultSummary';

interface ResultCardProps extends FinishedMatch {
  nameForUser: (userId: string) => string;
  onExit: () => void;
  onViewBoard: () => void;
}

/** How a match outside a tournament ended for the viewer. */
export function ResultCard({ nameForUser, onExit, onViewBoard, ...match }: ResultCardProps) {
  const { tone, hero, scores, notes, money, disclaimer } = summarizeMatchResult(match);
  const players = [match.result, match.fallbackPlayers, nameForUser, match.userId] as const;
  return (
    <MatchResultSurface tone={tone}>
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
      <MatchPrimaryButton label="Voltar ao menu" onPress={onExit} />
      <MatchResultActions onViewBoard={onViewBoard} />
    </MatchResultSurface>
  );
}

const styles = StyleSheet.create({
  note: { color: '#ffffff', fontSize: 15, lineHeight: 22, textAlign: 'center' },
  disclaimer: { color: '#C9D6CE', fontSize: 13, lineHeight: 18, textAlign: 'center' },
});
