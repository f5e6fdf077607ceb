import { useNavigation, useRoute, type NavigationProp, type RouteProp } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '../navigation/routes';
import { Button } from '../theme/Button';
import { IconEyeOff } from '../theme/icons';
import { desktopColumn, screenColumnStyle, screenScrollStyle } from '../theme/layout';
import { FailureSign, LoadState } from '../theme/LoadState';
import { NightGround } from '../theme/NightGround';
import { StateCard } from '../theme/StateCard';
import { Text } from '../theme/Text';
import { dark } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { useIsLowWindow } from '../theme/useIsLowWindow';
import { isTableOver, type TournamentSpectateView } from './spectate/tournamentSpectateView';
import { SPECTATE_LIVE_POLL } from './model/tournamentPolls';
import { FinishedCard } from './spectate/FinishedCard';
import { OtherTables } from './spectate/OtherTables';
import { Scoreboard } from './spectate/Scoreboard';
import { SpectateBar } from './spectate/SpectateBar';
import { SpectatorTable } from './spectate/SpectatorTable';
import { useSpectatedTable } from './spectate/useSpectatedTable';
import { useSpectatorWayOut } from './spectate/useSpectatorWayOut';
import { useTournamentLive } from './spectate/useTournamentLive';

const WAY_BACK = 'Voltar para a sala de espera';

const Explanation = () => (
  <View style={styles.explanation}>
    <IconEyeOff size={20} color={dark.textSecond} />
    <Text style={styles.explanationText}>
      <Text style={styles.explanationTitle}>MODO ESPECTADOR</Text>
      {'\u2002Você só vê a mesa. As mãos dos jogadores ficam ocultas.'}
    </Text>
  </View>
);

const titleOf = (table: TournamentSpectateView | null, number: number): string =>
  [table?.round ? `Rodada ${table.round}` : 'Torneio', number > 0 && `Mesa ${number}`]
    .filter(Boolean)
    .join(' · ');

/** One table of a running tournament, for who does not play there. */
export function TournamentSpectateScreen() {
  const navigation = useNavigation<NavigationProp<RouteParams, 'TournamentSpectate'>>();
  const { tournamentId, gameId } = useRoute<RouteProp<RouteParams, 'TournamentSpectate'>>().params;
  const leave = useSpectatorWayOut(tournamentId);
  const { answer, table, isGone } = useSpectatedTable(tournamentId, gameId);
  const { live } = useTournamentLive(tournamentId, true, SPECTATE_LIVE_POLL);

  const tables = (live?.tables ?? []).map((one, index) => ({ ...one, number: index + 1 }));
  const others = tables.filter((one) => one.spectatable && one.gameId !== gameId);
  const number = tables.find((one) => one.gameId === gameId)?.number ?? 0;
  const watch = (other: string) => navigation.setParams({ gameId: other });
  const isOver = table !== null && isTableOver(table);
  const isLow = useIsLowWindow();

  const score = table && !isGone && <Scoreboard table={table} />;
  const stage = isGone ? (
    <StateCard drawing={<FailureSign />} text="Esta mesa não está mais disponível.">
      <Button silent variant="quiet" title={WAY_BACK} onPress={leave} />
    </StateCard>
  ) : table ? (
    <View style={styles.stage}>
      <View aria-hidden={isOver} style={styles.stage}>
        {!isLow && score}
        <SpectatorTable table={table} />
      </View>
      {isOver && (
        <FinishedCard
          table={table}
          onWatchOther={others.length > 0 ? () => watch(others[0].gameId) : undefined}
          onLeave={leave}
        />
      )}
    </View>
  ) : (
    <View style={styles.loading}>
      <LoadState
        of={answer}
        loadingText="Entrando na mesa…"
        failureText="Não foi possível abrir esta mesa. Confira sua conexão."
      >
        {() => null}
      </LoadState>
    </View>
  );
  const wayOn = (
    <>
      {others.length > 0 && <OtherTables tables={others} onWatch={watch} />}
      <Button variant="quiet" title={WAY_BACK} style={styles.wayBack} onPress={leave} />
    </>
  );
  return (
    <NightGround>
      <SpectateBar title={titleOf(table, number)} isLive={!isOver} onBack={leave} />
      {isLow ? (
        // On a phone that lies, all but the felt stands beside it.
        <View style={[screenColumnStyle, desktopColumn, styles.lying]}>
          <ScrollView style={styles.side} contentContainerStyle={styles.sideColumn}>
            {score}
            {wayOn}
            <Explanation />
          </ScrollView>
          {stage}
        </View>
      ) : (
        <>
          <ScrollView style={screenScrollStyle} contentContainerStyle={[desktopColumn, styles.column]}>
            <Explanation />
            {stage}
          </ScrollView>
          <View style={[desktopColumn, styles.footer]}>{wayOn}</View>
        </>
      )}
    </NightGround>
  );
}

const styles = StyleSheet.create({
  column: { flexGrow: 1, gap: 8, paddingTop: 8, paddingHorizontal: 12 },
  explanation: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  explanationText: { flex: 1, color: dark.textSecond, ...typeset.small },
  explanationTitle: { color: dark.text, fontWeight: '700', letterSpacing: 0.3 },
  stage: { flexGrow: 1, gap: 8 },
  lying: { flexDirection: 'row', gap: 12, padding: 8, paddingHorizontal: 12 },
  side: { flexGrow: 0, width: 232 },
  sideColumn: { gap: 8 },
  loading: { flexGrow: 1, justifyContent: 'center' },
  // One line, also where a phone lies.
  wayBack: { paddingHorizontal: 8 },
  footer: { gap: 8, paddingTop: 8, paddingBottom: 16, paddingHorizontal: 12 },
});
