import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { Button } from '../../theme/Button';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconChevronRight } from '../../theme/icons';
import { LoadFailure } from '../../theme/LoadState';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import {
  PERFORMANCE_MODE_LABEL,
  type PerformanceMatchRow,
  type PerformanceMetric,
} from './performanceReport';
import { formatSignedMoney, formatStake } from './performanceTexts';
import type { ListedMatches } from './usePerformanceReport';
import { CardLink, PerformanceCard } from './PerformanceCard';

const TITLES: Record<PerformanceMetric, string> = {
  all: 'Partidas',
  closing: 'Partidas: fechando a partida',
  comebacks: 'Partidas: viradas',
};

const dayAndMonth = new Intl.DateTimeFormat('pt-BR', { day: '2-digit', month: '2-digit' });

function MatchRow({ gameId, finishedAt, mode, stakeCents, won, netRealCents }: PerformanceMatchRow) {
  const day = Number.isNaN(Date.parse(finishedAt)) ? '—' : dayAndMonth.format(new Date(finishedAt));
  return (
    <EdgePressable
      accessibilityRole="link"
      style={styles.row}
      onPress={() => openRoute('MatchHistoryDetail', { gameId })}
    >
      <View style={styles.texts}>
        <Text style={styles.match}>
          {`${day} · ${PERFORMANCE_MODE_LABEL[mode]} · ${formatStake(stakeCents)}`}
        </Text>
        <Text style={[styles.result, won && styles.won]}>
          {`${won ? 'Vitória' : 'Derrota'} · ${formatSignedMoney(netRealCents)}`}
        </Text>
      </View>
      <IconChevronRight size={16} color="rgba(255,255,255,0.7)" strokeWidth={2.3} />
    </EdgePressable>
  );
}

interface PagerProps {
  page: number;
  pages: number;
  onTurn: (page: number) => void;
}

const Pager = ({ page, pages, onTurn }: PagerProps) => (
  <View style={styles.pager}>
    <Button
      variant="quiet"
      size="sm"
      title="Anterior"
      disabled={page <= 1}
      style={styles.turn}
      onPress={() => onTurn(page - 1)}
    />
    <Text style={styles.page}>{`${page}/${pages}`}</Text>
    <Button
      variant="quiet"
      size="sm"
      title="Próxima"
      disabled={page >= pages}
      style={styles.turn}
      onPress={() => onTurn(page + 1)}
    />
  </View>
);

interface PerformanceMatchListProps {
  listed: ListedMatches;
  onShow: (metric: PerformanceMetric | null, page?: number) => void;
  /** Where it has come up, below what has led to it. */
  onFirstLayout: (y: number) => void;
}

/** The matches behind a figure. */
export function PerformanceMatchList({ listed, onShow, onFirstLayout }: PerformanceMatchListProps) {
  const { matches, metric, page, pages, retry } = listed;
  const isPlaced = useRef(false);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => {
        if (!isPlaced.current) onFirstLayout(layout.y);
        isPlaced.current = true;
      }}
    >
      <PerformanceCard title={TITLES[metric]} end={<CardLink title="Fechar" onPress={() => onShow(null)} />}>
        {matches.map((match, index) => (
          <View key={match.gameId} style={index > 0 && styles.line}>
            <MatchRow {...match} />
          </View>
        ))}
        {retry && <LoadFailure isPart text="Não foi possível carregar as partidas." onRetry={retry} />}
        {matches.length === 0 && !retry && <Text style={styles.empty}>Nenhuma partida.</Text>}
        {pages > 1 && <Pager page={page} pages={pages} onTurn={(next) => onShow(metric, next)} />}
      </PerformanceCard>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 58, flexDirection: 'row', alignItems: 'center', gap: 12, outlineOffset: -2 },
  line: { borderTopWidth: 1, borderTopColor: dark.divider },
  texts: { flex: 1, minWidth: 0 },
  match: { color: dark.text, ...typeset.row, fontWeight: '600', fontVariant: ['tabular-nums'] },
  result: { color: dark.textSecond, ...typeset.hint, fontWeight: '600', fontVariant: ['tabular-nums'] },
  won: { color: VIP_BLUE },
  empty: { marginTop: 8, color: dark.textSecond, ...typeset.note },
  pager: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 2,
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: dark.divider,
  },
  turn: { minHeight: 44, paddingHorizontal: 14 },
  page: { color: dark.text, ...typeset.row, fontWeight: '700', fontVariant: ['tabular-nums'] },
});
