import { useFocusEffect, useNavigation, useRoute, type RouteProp } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { replaceByRoute } from '../navigation/navigationRef';
import type { RouteParams } from '../navigation/routes';
import { useServerData } from '../services/useServerData';
import { BackBar } from '../theme/BackBar';
import { Button } from '../theme/Button';
import { IconChevronLeft, IconTrophy } from '../theme/icons';
import { desktopColumn } from '../theme/layout';
import { FailureSign, Loading } from '../theme/LoadState';
import { FadeIn } from '../theme/motion/FadeIn';
import { NightGround } from '../theme/NightGround';
import { StateCard } from '../theme/StateCard';
import { dark, ivory } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import type { LiveTournamentTable } from './spectate/liveTables';
import { readTournamentBracket } from './bracket/tournamentBracket';
import { BRACKET_SCREEN_POLL } from './model/tournamentPolls';
import { BracketRounds } from './bracket/BracketRounds';
import { followEnrolment } from './enrolment/followEnrolment';
import { observeTournamentEvents } from './enrolment/observeTournamentEvents';
import { SettingsButton } from './parts/SettingsButton';
import { tournamentPath } from './tournamentRequests';
import { useBracketBack } from './bracket/useBracketBack';
import { useTournamentLive } from './spectate/useTournamentLive';

const NO_TABLES: readonly LiveTournamentTable[] = [];

/** The player's next match and the end of the tournament take the place of the bracket. */
function useTournamentCalls(tournamentId: string): void {
  const navigation = useNavigation();
  useEffect(() => followEnrolment(tournamentId, false), [tournamentId]);
  useFocusEffect(
    useCallback(
      () =>
        observeTournamentEvents(tournamentId, {
          'tournament:next_game': ({ gameId }) => navigation.dispatch(replaceByRoute('Game', { gameId })),
        }),
      [navigation, tournamentId],
    ),
  );
}

export function TournamentBracketScreen() {
  const { params } = useRoute<RouteProp<RouteParams, 'TournamentBracket'>>();
  const { tournamentId } = params;
  const bracket = useServerData(tournamentPath(tournamentId, 'bracket'), readTournamentBracket, {
    ...BRACKET_SCREEN_POLL,
    tellsOwnErrors: true,
  });
  const { data, failure, isRefreshing, refresh } = bracket;
  const { live } = useTournamentLive(tournamentId, data?.tournament.status === 'IN_PROGRESS');
  const goBack = useBracketBack(params, data);
  useTournamentCalls(tournamentId);

  return (
    <NightGround>
      <BackBar
        title={data?.tournament.name ?? ''}
        spokenTitle="Chave do torneio"
        before={data && <IconTrophy size={18} color={dark.textSecond} strokeWidth={2.1} />}
        after={<SettingsButton />}
        onBack={goBack}
      />
      {data ? (
        <FadeIn style={styles.content}>
          <BracketRounds bracket={data} liveTables={live?.tables ?? NO_TABLES} />
        </FadeIn>
      ) : (
        <View style={[desktopColumn, styles.state]}>
          {failure ? (
            <StateCard drawing={<FailureSign />} text="Não foi possível carregar o chaveamento.">
              <Button
                variant="quiet"
                title="Tentar novamente"
                loading={isRefreshing}
                style={styles.retry}
                onPress={() => void refresh()}
              />
              <Button
                variant="quiet"
                title="Voltar"
                before={<IconChevronLeft size={16} color={ivory.link} strokeWidth={2.4} />}
                style={styles.back}
                textStyle={styles.backText}
                onPress={goBack}
              />
            </StateCard>
          ) : (
            <Loading />
          )}
        </View>
      )}
    </NightGround>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, minHeight: 0 },
  state: { paddingVertical: 16, paddingHorizontal: 12 },
  retry: { alignSelf: 'stretch', height: 44, paddingVertical: 0 },
  back: { height: 44, gap: 4, paddingVertical: 0, borderWidth: 0, marginVertical: -8 },
  backText: { color: ivory.link, ...typeset.row },
});
