import { useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { replaceByRoute } from '../navigation/navigationRef';
import type { RouteParams } from '../navigation/routes';
import { useServerData } from '../services/useServerData';
import { IconTrophy } from '../theme/icons';
import { NightGround } from '../theme/NightGround';
import { StateCard, StateIcon } from '../theme/StateCard';
import { TournamentPlace } from './parts/TournamentPlace';
import { SettingsButton } from './parts/SettingsButton';
import { ResultPage } from './result/ResultPage';
import { readTournamentMyResult } from './result/tournamentMyResult';
import { tournamentDataPath } from './tournamentRequests';
import { readOutcome, shouldRedirectFinishedTournament } from './tournamentResult';

/** An address can name any tournament: only the service knows what it was for this player. */
function useOutcome({ tournamentId, outcome }: RouteParams['TournamentResult']) {
  const navigation = useNavigation();
  const path = outcome ? null : tournamentDataPath(tournamentId, 'my-result');
  const standing = useServerData(path, readTournamentMyResult, { tellsOwnErrors: true });
  const { data } = standing;
  const hasEnded = shouldRedirectFinishedTournament(data);
  const goesOn = data !== null && !hasEnded && data.status !== 'NOT_ENROLLED';
  useEffect(() => {
    if (goesOn) navigation.dispatch(replaceByRoute('TournamentWaiting', { tournamentId }));
  }, [goesOn, navigation, tournamentId]);
  return { standing, outcome: outcome ?? (data && hasEnded ? readOutcome(data) : null) };
}

/** How a tournament ended for the player. */
export function TournamentResultScreen() {
  const { params } = useRoute<RouteProp<RouteParams, 'TournamentResult'>>();
  const { outcome, standing } = useOutcome(params);
  return (
    <NightGround>
      {outcome ? (
        <ResultPage tournamentId={params.tournamentId} outcome={outcome} />
      ) : (
        <TournamentPlace of={standing} failureText="Não foi possível carregar o resultado.">
          {({ status }) =>
            status === 'NOT_ENROLLED' && (
              <StateCard
                drawing={<StateIcon icon={IconTrophy} label="Torneios" />}
                text="Você não participou deste torneio."
              />
            )
          }
        </TournamentPlace>
      )}
      <View style={styles.settings}>
        <SettingsButton />
      </View>
    </NightGround>
  );
}

const styles = StyleSheet.create({
  settings: { position: 'absolute', top: 12, right: 12 },
});
