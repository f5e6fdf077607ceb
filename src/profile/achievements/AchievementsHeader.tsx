import { Image, StyleSheet, View } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import type { ServerData } from '../../services/useServerData';
import { Button } from '../../theme/Button';
import { IconInfo } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { CLUB_PACK_NOTE, type AchievementDisplayRow, type AchievementsSnapshot } from './achievementRecords';
import type { LeagueStanding } from '../ranking/leagueStanding';
import { OwnLeague } from '../ranking/OwnLeague';
import { CurrentLeagueCard } from './CurrentLeagueCard';
import { DailyCoinsCard } from './DailyCoinsCard';
import { HonorsCard } from './HonorsCard';
import { StatsRow } from '../parts/StatsRow';

const Note = ({ text }: { text: string }) => (
  <View style={styles.note}>
    <IconInfo size={15} color="#9DB3A5" strokeWidth={2} style={styles.noteIcon} />
    <Text style={styles.noteText}>{text}</Text>
  </View>
);

interface AchievementsHeaderProps {
  league: ServerData<LeagueStanding>;
  snapshot: AchievementsSnapshot;
  rows: readonly AchievementDisplayRow[];
}

/** What stands above the achievements and scrolls with them. */
export function AchievementsHeader({ league, snapshot, rows }: AchievementsHeaderProps) {
  const { stats, distributionEnabled, grantedToday, currentHonors, podiumHistory } = snapshot;
  const figures = {
    Vitórias: stats.wins,
    Sequência: stats.streak,
    Torneios: stats.tournamentWins,
    Partidas: stats.games,
  };
  return (
    <View style={styles.header}>
      <OwnLeague of={league}>{(standing) => <CurrentLeagueCard standing={standing} />}</OwnLeague>
      <StatsRow
        stats={Object.entries(figures).map(([label, figure]) => ({
          label,
          value: figure.toLocaleString('pt-BR'),
        }))}
      />
      <View style={styles.section}>
        <Text accessibilityRole="header" style={styles.sectionTitle}>
          CONQUISTAS
        </Text>
        <Text style={styles.count}>{`${rows.filter(({ earned }) => earned).length}/${rows.length}`}</Text>
      </View>
      <Button
        variant="quiet"
        title="Usar minhas moedas"
        before={<Image source={require('../../../assets/club/moeda.png')} style={styles.coin} />}
        style={styles.spend}
        onPress={() => openRoute('ShopCollection', { navContext: 'perfil' })}
      />
      <DailyCoinsCard granted={grantedToday} isPaused={!distributionEnabled} />
      <HonorsCard current={currentHonors} past={podiumHistory} />
      {!distributionEnabled && (
        <Note text="As conquistas continuam valendo. As moedas entram uma vez quando a distribuição for ativada." />
      )}
      {rows.some(({ category }) => category) && <Note text={CLUB_PACK_NOTE} />}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: 8 },
  section: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 8,
    marginHorizontal: 2,
  },
  sectionTitle: { color: dark.textSecond, ...typeset.small, fontWeight: '700', letterSpacing: 0.6 },
  count: {
    paddingVertical: 2.5,
    paddingHorizontal: 9,
    borderRadius: 11,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.1)',
    backgroundColor: dark.cardHi,
    color: dark.text,
    ...typeset.small,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
  },
  spend: { height: 46, paddingVertical: 0 },
  coin: { width: 20, height: 20, marginHorizontal: -1 },
  note: { flexDirection: 'row', gap: 7, marginTop: 6, padding: 2 },
  noteIcon: { marginTop: 1 },
  noteText: { flex: 1, color: dark.textSecond, ...typeset.small },
});
