import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTournamentStore } from '../../../store/tournament.store';
import { IconEye } from '../../../theme/icons';
import { Text } from '../../../theme/Text';
import { dark } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import { MatchPrimaryButton } from '../../results/MatchPrimaryButton';
import { MatchResultHero } from '../../results/MatchResultHero';
import { MatchResultSurface } from '../../results/MatchResultSurface';
import { MatchScoreboard } from '../../results/MatchScoreboard';
import type { TeamScoreRow } from '../../results/teamScoreRows';
import { AfterMatch } from './AfterMatch';

interface TournamentMatchCardProps {
  hasWon: boolean;
  /** Empty where more than two sides play. */
  scores: readonly TeamScoreRow[];
  /** To the waiting room, or out of the tournament. */
  onGoOn: () => void;
  after: ComponentProps<typeof AfterMatch>;
}

function subtitleOf(hasWon: boolean, isChampion: boolean): string {
  if (!hasWon) return 'Obrigado por participar do torneio.';
  return isChampion ? 'Essa era a final.' : 'Você avançou para a próxima rodada. Aguardando os outros jogos…';
}

/** How a match between two rounds of a tournament ended for the viewer. */
export function TournamentMatchCard({ hasWon, scores, onGoOn, after }: TournamentMatchCardProps) {
  // Who has won the final is enrolled no more, and led on to the prize in a moment.
  const isChampion = useTournamentStore(({ activeTournament }) => activeTournament === null) && hasWon;
  return (
    <MatchResultSurface
      tone={hasWon ? 'win' : 'loss'}
      actions={
        <>
          <MatchPrimaryButton
            label={hasWon ? 'Sala de espera →' : 'Voltar ao menu'}
            isWayOut={!hasWon}
            onPress={onGoOn}
          />
          <AfterMatch {...after} />
        </>
      }
    >
      <MatchResultHero
        tone={hasWon ? 'win' : 'loss'}
        kicker="TORNEIO"
        title={hasWon ? 'VOCÊ VENCEU' : 'Você foi eliminado'}
        subtitle={subtitleOf(hasWon, isChampion)}
      />
      <MatchScoreboard rows={scores} />
      {hasWon && !isChampion && (
        <View style={styles.hint}>
          <IconEye size={22} color="#8CC79A" />
          <Text style={styles.hintText}>
            Na sala de espera você acompanha as outras mesas ao vivo e pode assistir às partidas.
          </Text>
        </View>
      )}
    </MatchResultSurface>
  );
}

const styles = StyleSheet.create({
  hint: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.1)',
    backgroundColor: 'rgba(0,0,0,0.34)',
  },
  hintText: { flex: 1, color: dark.textQuiet, ...typeset.hint },
});
