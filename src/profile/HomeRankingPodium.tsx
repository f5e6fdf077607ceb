import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useServerData } from '../services/useServerData';
import { EdgePressable } from '../theme/EdgePressable';
import { Gradient } from '../theme/Gradient';
import { IconChevronRight } from '../theme/icons';
import { LoadFailure } from '../theme/LoadState';
import { FadeIn } from '../theme/motion/FadeIn';
import { Panel } from '../theme/Panel';
import { MissingTile } from '../theme/StateCard';
import { Text } from '../theme/Text';
import { dark, radius } from '../theme/tokens';
import { typeset } from '../theme/typeset';
import { counted } from '../utils/counted';
import type { RankingPeriod } from './ranking/leagueApi';
import { podiumPlaces, readPodium, type LeaderboardRow } from './ranking/leaderboard';
import { NicknameWithVerified } from './parts/NicknameWithVerified';
import { RankingPortrait } from './ranking/RankingPortrait';

const PERIODS: readonly { period: RankingPeriod; label: string }[] = [
  { period: 'week', label: 'Esta semana' },
  { period: 'month', label: 'Este mês' },
];

const PLACE_COLORS: Partial<Record<number, string>> = { 1: '#facc15', 2: '#d1d5db', 3: '#cd7f32' };

/** The three stand closer together there. */
const NARROW_WINDOW = 390;

/** Those of the former period stay until there is an answer; null before the first one. */
function useFirstThree(period: RankingPeriod) {
  const podium = useServerData(`/game/leaderboard?period=${period}`, readPodium, {
    remembers: true,
    tellsOwnErrors: true,
  });
  const [former, setFormer] = useState(podium.data);
  if (podium.data && podium.data !== former) setFormer(podium.data);
  return { ...podium, data: podium.data ?? (podium.failure ? null : former) };
}

function Place({ place, row }: { place: number; row?: LeaderboardRow }) {
  const color = PLACE_COLORS[place];
  const isFirst = place === 1;
  if (!row) return <View style={[styles.place, styles.free, isFirst && styles.first]} />;
  return (
    <View accessible style={[styles.place, isFirst && styles.first]}>
      <RankingPortrait row={row} size={isFirst ? 56 : 44} />
      <NicknameWithVerified
        name={row.name}
        verified={row.isVerified}
        textStyle={styles.name}
        style={styles.nameRow}
      />
      <Gradient colors={['#222E29', '#0F1715']} style={styles.plate}>
        <View style={[styles.plateLine, { backgroundColor: color }]} />
        <Text style={[styles.placeText, { color }]}>{`${place}º`}</Text>
        <Text style={styles.points}>{counted(row.points, 'pt', 'pts')}</Text>
      </Gradient>
    </View>
  );
}

function FirstThree({ rows }: { rows: readonly LeaderboardRow[] }) {
  const isNarrow = useWindowDimensions().width < NARROW_WINDOW;
  if (rows.length === 0)
    return (
      <FadeIn style={styles.nobody}>
        <MissingTile />
        <Text style={styles.nobodyText}>Ainda não há jogadores classificados neste período.</Text>
      </FadeIn>
    );
  return (
    <FadeIn style={[styles.places, !isNarrow && styles.inset]}>
      {podiumPlaces(rows).map((slot) => (
        <Place key={slot.place} {...slot} />
      ))}
    </FadeIn>
  );
}

function Podium({ data, failure, isRefreshing, refresh }: ReturnType<typeof useFirstThree>) {
  if (data) return <FirstThree rows={data} />;
  if (!failure || isRefreshing) return <View style={styles.places} />;
  return (
    <View style={styles.failure}>
      <LoadFailure isPart text="Não foi possível carregar o ranking." onRetry={() => void refresh()} />
    </View>
  );
}

interface HomeRankingPodiumProps {
  onOpenRanking: (period: RankingPeriod) => void;
}

/** The best players of the week or the month, for the lobby. */
export function HomeRankingPodium({ onOpenRanking }: HomeRankingPodiumProps) {
  const [chosen, setChosen] = useState<RankingPeriod>('week');
  const podium = useFirstThree(chosen);
  return (
    <Panel title="Melhores jogadores" titleLevel={2} style={styles.panel}>
      <View accessibilityRole="tablist" accessibilityLabel="Período" style={styles.periods}>
        {PERIODS.map(({ period, label }) => {
          const isChosen = period === chosen;
          return (
            <EdgePressable
              key={period}
              accessibilityRole="tab"
              aria-selected={isChosen}
              hitSlop={4}
              style={[styles.period, isChosen && styles.chosen]}
              onPress={() => setChosen(period)}
            >
              <Text style={[styles.periodText, isChosen && styles.chosenText]}>{label}</Text>
            </EdgePressable>
          );
        })}
      </View>
      <Podium {...podium} />
      <EdgePressable style={styles.more} onPress={() => onOpenRanking(chosen)}>
        <Text style={styles.moreText}>Ver ranking completo</Text>
        <IconChevronRight size={16} strokeWidth={2.4} />
      </EdgePressable>
    </Panel>
  );
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: 12, paddingBottom: 12 },
  periods: { flexDirection: 'row', gap: 8, marginTop: 6 },
  period: {
    flex: 1,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.14)',
  },
  chosen: { borderColor: 'rgba(250,204,21,0.55)', backgroundColor: 'rgba(250,204,21,0.14)' },
  periodText: { color: dark.textQuiet, ...typeset.hint, fontWeight: '600' },
  chosenText: { color: '#FDE68A', fontWeight: '700' },
  places: { minHeight: 132, flexDirection: 'row', alignItems: 'flex-end', gap: 8, marginTop: 16 },
  failure: { minHeight: 132, marginTop: 16 },
  inset: { paddingHorizontal: 8 },
  place: { flex: 1, minWidth: 0, alignItems: 'center' },
  first: { marginBottom: 8 },
  free: {
    height: 44,
    borderRadius: radius.md,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: 'rgba(220,230,221,0.24)',
  },
  nameRow: { marginVertical: 6 },
  name: typeset.hint,
  plate: {
    width: '100%',
    alignItems: 'center',
    overflow: 'hidden',
    paddingTop: 9,
    paddingBottom: 8,
    borderRadius: radius.md,
  },
  plateLine: { position: 'absolute', top: 0, left: 0, right: 0, height: 3 },
  placeText: { ...typeset.money, fontWeight: '800' },
  points: { color: dark.textSecond, ...typeset.small, fontVariant: ['tabular-nums'] },
  nobody: { alignItems: 'center', gap: 12, paddingTop: 26, paddingBottom: 14, paddingHorizontal: 12 },
  nobodyText: { color: dark.textQuiet, ...typeset.note, textAlign: 'center' },
  more: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    marginTop: 14,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.borderHi,
  },
  moreText: { color: dark.text, ...typeset.row, fontWeight: '600' },
});
