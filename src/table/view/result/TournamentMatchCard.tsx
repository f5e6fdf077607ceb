import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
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

/** How a match between two rounds of a tournament ended for the viewer. */
export const TournamentMatchCard = ({ hasWon, scores, onGoOn, after }: TournamentMatchCardProps) => (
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
      subtitle={
        hasWon
          ? 'Você avançou para a próxima rodada. Aguardando os outros jogos…'
          : 'Obrigado por participar do torneio.'
      }
    />
    <MatchScoreboard rows={scores} />
    {hasWon && (
      <View style={styles.hint}>
        <IconEye size={22} color="#8CC79A" />
        <Text style={styles.hintText}>
          Na sala de espera você acompanha as outras mesas ao vivo e pode assistir às partidas.
        </Text>
      </View>
    )}
  </MatchResultSurface>
);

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
