import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconTrophy } from '../../theme/icons';
import { IvoryTile } from '../../theme/IvoryTile';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { tournamentRoundLabel } from '../model/tournamentRounds';

/** With more rounds the lines between them are shorter. */
const ROOMY_ROUNDS = 5;

interface RoundDotProps {
  round: number;
  currentRound: number;
  isLast: boolean;
}

function RoundDot({ round, currentRound, isLast }: RoundDotProps) {
  if (round === currentRound)
    return (
      <IvoryTile style={styles.dot}>
        <Text style={[styles.number, styles.numberNow]}>{round}</Text>
      </IvoryTile>
    );
  const isDone = round < currentRound;
  return (
    <View style={[styles.dot, isDone ? styles.done : styles.later]}>
      {isLast && !isDone ? (
        <IconTrophy size={13} color={dark.textSecond} strokeWidth={2.3} />
      ) : (
        <Text style={[styles.number, isDone && styles.numberDone]}>{round}</Text>
      )}
    </View>
  );
}

interface TournamentRoundStepperProps {
  currentRound: number;
  totalRounds?: number;
  bracketSize?: number;
  mode?: 'FFA_4P';
}

/** How far the tournament has come. */
export function TournamentRoundStepper({
  currentRound,
  totalRounds = 0,
  bracketSize,
  mode,
}: TournamentRoundStepperProps) {
  if (totalRounds < 1 || currentRound < 1) return null;
  const name = tournamentRoundLabel(currentRound, totalRounds, bracketSize, mode);
  const isNumbered = name.startsWith('Rodada');
  return (
    <View style={styles.stepper}>
      <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.dots}>
        {Array.from({ length: totalRounds }, (_, index) => index + 1).map((round) => (
          <Fragment key={round}>
            {round > 1 && (
              <View
                style={[
                  styles.line,
                  totalRounds > ROOMY_ROUNDS && styles.shortLine,
                  round <= currentRound && styles.lineDone,
                ]}
              />
            )}
            <RoundDot round={round} currentRound={currentRound} isLast={round === totalRounds} />
          </Fragment>
        ))}
      </View>
      <Text style={styles.text}>
        {`Rodada ${currentRound} de ${totalRounds}${isNumbered ? '' : ` · ${name}`}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  stepper: { alignSelf: 'stretch', gap: 5 },
  dots: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  dot: { width: 26, height: 26, alignItems: 'center', justifyContent: 'center', borderRadius: 13 },
  done: { backgroundColor: dark.greenBright },
  later: { borderWidth: 1.5, borderColor: 'rgba(255,255,255,0.28)' },
  // Nine rounds leave them little room on a phone.
  line: { flexShrink: 1, width: 30, height: 2, backgroundColor: dark.borderHi },
  shortLine: { width: 14 },
  lineDone: { backgroundColor: dark.greenBright },
  number: { color: dark.textSecond, ...typeset.small, fontWeight: '800' },
  numberDone: { color: dark.greenInk },
  numberNow: { color: ivory.ink },
  text: { color: dark.text, ...typeset.hint, fontWeight: '600', textAlign: 'center' },
});
