import { useRoute, type RouteProp } from '@react-navigation/native';
import { View } from 'react-native';
import { useBottomNavContentInset } from '../frame/useBottomNavContentInset';
import { useSyncBottomNavRouteContext } from '../frame/useSyncBottomNavRouteContext';
import type { RouteParams } from '../navigation/routes';
import { useGoBack } from '../navigation/useGoBack';
import { FactsList } from '../theme/FactsList';
import { LoadState } from '../theme/LoadState';
import { Row, RowGroup } from '../theme/RowGroup';
import { ScrollPage } from '../theme/ScrollPage';
import { StateCard } from '../theme/StateCard';
import { endReasonText, historyMoney, type MatchHistoryRecord } from './history/matchHistory';
import { HISTORY_LOOKS } from './history/historyLooks';
import { HistoryPlayers } from './history/HistoryPlayers';
import { HistoryScore } from './history/HistoryScore';
import { HistoryVerdict } from './history/HistoryVerdict';
import { useMatchHistoryRecord } from './history/useMatchHistory';

const NOT_FOUND = 'Partida não encontrada.';

function MatchRecord({ match }: { match: MatchHistoryRecord }) {
  const money = historyMoney(match).map(({ label, value, tone }) => ({
    label,
    value,
    valueStyle: tone === 'won' && { color: HISTORY_LOOKS.win.text },
  }));
  return (
    <View style={{ gap: 20 }}>
      <View style={{ gap: 8 }}>
        <HistoryVerdict match={match} />
        <FactsList facts={money} />
      </View>
      <HistoryPlayers title="Adversários" players={match.opponents} />
      <HistoryPlayers title="Parceiro" players={match.partners} />
      <HistoryScore match={match} />
      {match.endReason ? (
        <RowGroup title="Motivo">
          <Row text={endReasonText(match.endReason)} />
        </RowGroup>
      ) : null}
    </View>
  );
}

/** One finished match: what it cost and brought, who played, and how it ended. */
export function MatchHistoryDetailScreen() {
  const route = useRoute<RouteProp<RouteParams, 'MatchHistoryDetail'>>();
  useSyncBottomNavRouteContext(route);
  const goBack = useGoBack('History');
  const record = useMatchHistoryRecord(route.params?.gameId);
  return (
    <ScrollPage title="Detalhes da partida" onBack={goBack} endInset={useBottomNavContentInset(24)}>
      {record ? (
        <LoadState of={record} failureText={NOT_FOUND}>
          {(match) => <MatchRecord match={match} />}
        </LoadState>
      ) : (
        <StateCard text={NOT_FOUND} />
      )}
    </ScrollPage>
  );
}
