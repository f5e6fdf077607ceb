import { Image, StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { DialogPaint } from '../../theme/dialogs/DialogSurface';
import { FadeIn } from '../../theme/motion/FadeIn';
import { Text } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { groupTableTeams, joinedScores, teamLabel } from './liveTables';
import type { TournamentSpectateView } from './tournamentSpectateView';

interface FinishedCardProps {
  table: TournamentSpectateView;
  /** Absent where there is no other table to watch. */
  onWatchOther?: () => void;
  onLeave: () => void;
}

/** Below this height of the window the card needs the room of its drawing. */
const ROOMY_WINDOW_H = 640;

/** Lies over the score and the felt of a match that is over. */
export function FinishedCard({ table, onWatchOther, onLeave }: FinishedCardProps) {
  const teams = groupTableTeams(table.seats, table.scores, table);
  const isLow = useIsLowWindow();
  const winners = teams.find(({ winner }) => winner)?.players;
  const isSmall = useIsLowWindow(ROOMY_WINDOW_H);
  return (
    <FadeIn style={styles.veil}>
      <View style={[styles.card, isLow && styles.lyingCard]}>
        <DialogPaint />
        {!isSmall && (
          <Image
            source={require('../../../assets/images/trofeu.png')}
            accessible={false}
            style={styles.trophy}
          />
        )}
        <Text accessibilityRole="header" accessibilityLiveRegion="polite" style={styles.title}>
          {table.status === 'CANCELLED' ? 'PARTIDA CANCELADA' : 'PARTIDA ENCERRADA'}
        </Text>
        {winners && (
          <Text style={styles.winner}>
            {`${teamLabel(winners)} ${winners.length > 1 ? 'venceram' : 'venceu'}`}
          </Text>
        )}
        {teams.some(({ score }) => score !== null) && (
          <Text style={styles.scores}>{joinedScores(teams)}</Text>
        )}
        <View style={styles.actions}>
          {onWatchOther && <Button title="Assistir outra mesa" onPress={onWatchOther} />}
          {/* On a phone that lies, the same button stands beside the card. */}
          {!isLow && (
            <Button
              silent
              variant="quiet"
              title="Voltar para a sala de espera"
              style={styles.wayBack}
              onPress={onLeave}
            />
          )}
        </View>
      </View>
    </FadeIn>
  );
}

const styles = StyleSheet.create({
  veil: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    borderBottomLeftRadius: 32,
    borderBottomRightRadius: 32,
    backgroundColor: 'rgba(2,6,4,0.78)',
  },
  card: {
    width: '92%',
    maxWidth: 304,
    alignItems: 'center',
    overflow: 'hidden',
    padding: 20,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: dark.borderHi,
  },
  lyingCard: { maxWidth: 440, paddingVertical: 12 },
  trophy: { width: 56, height: 56, marginBottom: 10, resizeMode: 'contain' },
  title: { color: dark.text, ...typeset.title, textAlign: 'center' },
  winner: { color: dark.textQuiet, ...typeset.text, textAlign: 'center' },
  scores: {
    marginTop: 6,
    color: dark.text,
    fontSize: 32,
    lineHeight: 40,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
  },
  actions: { alignSelf: 'stretch', gap: 13, marginTop: 14 },
  // One line, also on a narrow phone.
  wayBack: { paddingHorizontal: 8 },
});
