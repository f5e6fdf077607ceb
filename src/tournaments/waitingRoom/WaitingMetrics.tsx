import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useServerData } from '../../services/useServerData';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import { readHouseEdge, USUAL_HOUSE_EDGE } from './houseEdge';
import { TournamentPrizeDisplayView } from '../parts/TournamentPrizeDisplayView';
import { TournamentConfirmBonusNote } from '../parts/TournamentPrizeNotes';
import type { WaitingRoom } from './useWaitingRoom';

const Figure = ({ label, children }: { label: string; children: ReactNode }) => (
  <>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{children}</Text>
  </>
);

/** What it costs, what it brings, and how many play. */
export function WaitingMetrics({ enrolment, summary }: Pick<WaitingRoom, 'enrolment' | 'summary'>) {
  const { data: houseEdgePercent } = useServerData('/game/config', readHouseEdge);
  const tournament = summary?.tournament;
  return (
    <View style={styles.box}>
      <View style={styles.metrics}>
        <View style={styles.metric}>
          <Figure label="INSCRIÇÃO">{formatBrl(enrolment.entryFee)}</Figure>
        </View>
        {tournament && (
          <>
            <View style={[styles.metric, styles.prize, styles.next]}>
              <TournamentPrizeDisplayView
                compact
                showBonusNote={false}
                tournament={tournament}
                houseEdgePercent={houseEdgePercent ?? USUAL_HOUSE_EDGE}
                valueStyle={styles.prizeValue}
              />
            </View>
            <View style={[styles.metric, styles.next]}>
              <Figure label="JOGADORES">{`${tournament.current_players}/${tournament.max_players}`}</Figure>
            </View>
          </>
        )}
      </View>
      {tournament && <TournamentConfirmBonusNote tournament={tournament} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    gap: 6,
    marginTop: 8,
    paddingTop: 9,
    paddingHorizontal: 8,
    paddingBottom: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  metrics: { flexDirection: 'row' },
  metric: { flex: 1, alignItems: 'center', paddingHorizontal: 4 },
  // "90% das inscrições" stays on its line.
  prize: { flex: 1.5 },
  next: { borderLeftWidth: 1, borderLeftColor: dark.border },
  label: {
    color: dark.textSecond,
    ...typeset.tiny,
    fontWeight: '700',
    letterSpacing: 0.4,
    textAlign: 'center',
  },
  value: {
    color: dark.text,
    ...typeset.label,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
  },
  prizeValue: typeset.label,
});
