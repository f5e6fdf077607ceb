import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { returnToExistingMain } from '../../navigation/returnToExistingMain';
import { Button } from '../../theme/Button';
import { Text } from '../../theme/Text';
import { typeset } from '../../theme/typeset';
import { LeaveTournamentButton } from '../enrolment/LeaveTournamentButton';
import type { WaitingRoom } from './useWaitingRoom';

const toTournaments = () => returnToExistingMain({ tab: 'torneios' });
const toHome = () => returnToExistingMain({ tab: 'inicio' });

/** The ways out, at the end of the page. */
export function WaitingExits({ room }: { room: WaitingRoom }) {
  const { byeRound, card, enrolment, enrollment, isPreStart, mayBePutOff, round, summary } = room;
  const { tournamentId, entryFee } = enrolment;
  const hasBegun = byeRound !== null || !isPreStart;
  const toBracket = () => openRoute('TournamentBracket', { tournamentId });
  if (card === 'over') {
    const isPlayed = summary?.tournament.status === 'FINISHED';
    return (
      <View style={styles.over}>
        {isPlayed && <Button title="VER CHAVE" onPress={toBracket} />}
        <Button title="Voltar para a sala" variant={isPlayed ? 'quiet' : undefined} onPress={toTournaments} />
        <Button title="Ir para o início" variant="quiet" onPress={toHome} />
      </View>
    );
  }
  return (
    <>
      <View style={styles.row}>
        {round && <Button title="VER CHAVE" variant="quiet" style={styles.half} onPress={toBracket} />}
        <Button title="Voltar para a sala" variant="quiet" style={styles.half} onPress={toTournaments} />
      </View>
      {enrollment !== 'spectator' && (
        <LeaveTournamentButton
          tournamentId={tournamentId}
          entryFee={entryFee}
          hasBegun={hasBegun}
          disabled={mayBePutOff}
          style={styles.leave}
        >
          <Text style={styles.leaveText}>
            {hasBegun || entryFee <= 0 ? 'Sair do torneio' : 'Sair do torneio e receber reembolso'}
          </Text>
        </LeaveTournamentButton>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  over: { gap: 13, marginTop: 24 },
  row: { flexDirection: 'row', gap: 8, marginTop: 20 },
  half: { flex: 1, minHeight: 46, paddingHorizontal: 8 },
  leave: { height: 44, alignItems: 'center', justifyContent: 'center', marginTop: 8 },
  leaveText: { color: '#FCA5A5', ...typeset.row, fontWeight: '600' },
});
