import ChartColumn from 'lucide-react-native/icons/chart-column';
import { useRef } from 'react';
import { StyleSheet, View, type ScrollView } from 'react-native';
import { LobbyPage } from '../../frame/LobbyPage';
import { openRoute } from '../../navigation/navigationRef';
import { Icon } from '../../theme/icons';
import { LoadFailure } from '../../theme/LoadState';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Spinner } from '../../theme/Spinner';
import { StateCard } from '../../theme/StateCard';
import { GrowingTexts, Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { PerformanceEvolutionCard } from './PerformanceEvolutionCard';
import { PerformanceFilterBar } from './PerformanceFilterBar';
import { PerformanceMatchList } from './PerformanceMatchList';
import { PerformanceModes } from './PerformanceModes';
import { PerformanceMoney } from './PerformanceMoney';
import { PerformanceTurns } from './PerformanceTurns';
import { VipButton } from '../vip/VipButton';
import { usePerformanceReport } from './usePerformanceReport';
import { ClosedVipScreen, IS_VIP_OPEN } from '../VipMenuGate';

const Title = () => (
  <View>
    <View style={styles.titleRow}>
      <Icon icon={ChartColumn} size={24} color={VIP_BLUE} strokeWidth={2.3} />
      <Text accessibilityRole="header" style={styles.title}>
        Meu Desempenho
      </Text>
    </View>
    <Text style={styles.subtitle}>Partidas pagas válidas com resultado liquidado. Duplas 2×2 não entra.</Text>
  </View>
);

const MembersOnly = () => (
  <StateCard
    drawing={null}
    text="A visão detalhada do Meu Desempenho faz parte do Pedravox VIP. Seu histórico e extrato continuam disponíveis no perfil."
  >
    <VipButton title="Conhecer VIP" onPress={() => openRoute('Vip')} />
  </StateCard>
);

/** How the player does in paid matches, for members. */
function Performance() {
  const view = useRef<ScrollView>(null);
  const { filters, stakes, report, needsVip, hasFailed, matches, choose, refresh, showMatches } =
    usePerformanceReport();
  return (
    <LobbyPage ref={view} back="Profile" style={styles.column}>
      <GrowingTexts value>
        <Title />
        <PerformanceFilterBar filters={filters} stakes={stakes} onChoose={choose} />
        {report && (
          <>
            <PerformanceModes report={report} onShowMatches={() => showMatches('all')} />
            <PerformanceEvolutionCard {...report} />
            <PerformanceMoney {...report} />
            <PerformanceTurns {...report} onShowMatches={showMatches} />
            {report.truncated && (
              <Text style={styles.truncated}>Mostrando as partidas mais recentes do período.</Text>
            )}
          </>
        )}
        {report && matches && (
          <PerformanceMatchList
            // Another list comes into view anew; another page of it stays where it is.
            key={matches.metric}
            listed={matches}
            onShow={showMatches}
            onFirstLayout={(y) => view.current?.scrollTo({ y: y - 12 })}
          />
        )}
        {!report && !hasFailed && <Spinner size={28} color={VIP_BLUE} style={styles.loading} />}
        {hasFailed &&
          (needsVip ? (
            <MembersOnly />
          ) : (
            <LoadFailure text="Não foi possível carregar seu desempenho." onRetry={() => void refresh()} />
          ))}
      </GrowingTexts>
    </LobbyPage>
  );
}

export const PerformanceScreen = IS_VIP_OPEN ? Performance : ClosedVipScreen;

const styles = StyleSheet.create({
  column: { gap: 12, padding: 16 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 9 },
  title: { color: dark.text, ...typeset.page },
  subtitle: { marginTop: 4, color: dark.textSecond, ...typeset.hint },
  truncated: { color: dark.textSecond, ...typeset.small, textAlign: 'center' },
  loading: { marginTop: 28 },
});
