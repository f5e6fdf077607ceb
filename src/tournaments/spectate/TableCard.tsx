import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconTick, IconTrophy } from '../../theme/icons';
import { PaintedSurface } from '../../theme/PaintedSurface';
import { AvatarAppearance } from '../../theme/player/AvatarAppearance';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import {
  groupTableTeams,
  liveTableUiStatus,
  teamLabel,
  type LiveTablePlayer,
  type LiveTournamentTable,
  type TableTeam,
} from './liveTables';
import { PulseDot } from '../parts/PulseDot';
import { ScoreTile } from '../parts/ScoreTile';
import { WatchButton } from '../parts/WatchButton';

type TableStatus = ReturnType<typeof liveTableUiStatus>;

const OWN_PAINT = ['#123A26', '#0C2418'] as const;
const PLAIN_PAINT = [dark.card, dark.card] as const;
const LIVE_COLOR = '#FCA5A5';
const SHOWN_AVATARS = 2;

function StatusPill({ status, handNumber }: { status: TableStatus; handNumber?: number }) {
  if (status === 'live')
    return (
      <View style={[styles.pill, styles.livePill]}>
        <PulseDot />
        <Text style={[styles.pillText, { color: LIVE_COLOR }]}>
          {`AO VIVO${handNumber ? ` · MÃO ${handNumber}` : ''}`}
        </Text>
      </View>
    );
  if (status === 'accepting')
    return (
      <View style={[styles.pill, styles.acceptingPill]}>
        <Text style={[styles.pillText, { color: colors.warning }]}>AGUARDANDO ACEITE</Text>
      </View>
    );
  return (
    <View style={[styles.pill, styles.finishedPill]}>
      <IconTick size={12} color={dark.textSecond} strokeWidth={3} />
      <Text style={styles.pillText}>ENCERRADA</Text>
    </View>
  );
}

interface TeamRowProps {
  team: TableTeam<LiveTablePlayer>;
  status: TableStatus;
  isFirst: boolean;
  /** The score stands on a tile beside the rows. */
  isOnTile: boolean;
}

function TeamRow({ team, status, isFirst, isOnTile }: TeamRowProps) {
  const { players, score, winner } = team;
  const isBeaten = status === 'finished' && !winner;
  return (
    <View style={[styles.team, !isFirst && styles.nextTeam]}>
      <View style={styles.avatars}>
        {players.slice(0, SHOWN_AVATARS).map(({ userId, name, avatar }, index) => (
          <View key={userId} style={index > 0 && styles.secondAvatar}>
            <AvatarAppearance size={26} composedUrl={avatar} accessibilityLabel={`Avatar de ${name}`} />
          </View>
        ))}
      </View>
      <Text
        numberOfLines={1}
        style={[styles.name, winner && styles.winnerName, isBeaten && styles.beatenName]}
      >
        {teamLabel(players)}
      </Text>
      {winner && <IconTrophy size={15} color={colors.gold} strokeWidth={2.3} accessibilityLabel="Venceu" />}
      {!isOnTile && (
        <Text style={[styles.score, isBeaten && styles.beatenScore]}>
          {score ?? (status === 'accepting' ? '–' : 0)}
        </Text>
      )}
    </View>
  );
}

interface TableCardProps {
  table: LiveTournamentTable;
  /** Its place in the round, from 1. */
  number: number;
  isOwn: boolean;
  onWatch: (gameId: string) => void;
}

/** One table of the round, as its score stands. */
export const TableCard = memo(({ table, number, isOwn, onWatch }: TableCardProps) => {
  const { gameId, handNumber, players, scores, spectatable, targetScore } = table;
  const status = liveTableUiStatus(table);
  const teams = groupTableTeams(players, scores, table);
  const isOnTile = status === 'live' && teams.length === 2;
  const canWatch = spectatable && !isOwn;
  return (
    <PaintedSurface colors={isOwn ? OWN_PAINT : PLAIN_PAINT} style={[styles.card, isOwn && styles.ownCard]}>
      <View style={styles.head}>
        <Text style={styles.number}>{`MESA ${number}`}</Text>
        {isOwn && (
          <View style={styles.ownTag}>
            <Text style={styles.ownTagText}>SUA MESA</Text>
          </View>
        )}
        <StatusPill status={status} handNumber={handNumber} />
      </View>
      <View style={[styles.middle, status === 'finished' && styles.dimmed]}>
        <View style={styles.teams}>
          {teams.map((team, index) => (
            <TeamRow key={team.team} {...{ team, status, isOnTile }} isFirst={index === 0} />
          ))}
        </View>
        {isOnTile && (
          <View style={styles.tile}>
            <ScoreTile
              scores={[teams[0].score ?? 0, teams[1].score ?? 0]}
              accessibilityLabel={teams
                .map((team) => `${teamLabel(team.players)} ${team.score ?? 0}`)
                .join(' · ')}
            />
          </View>
        )}
      </View>
      {(canWatch || targetScore !== undefined) && (
        <View style={[styles.foot, canWatch && styles.roomyFoot]}>
          <Text style={styles.target}>{targetScore === undefined ? '' : `Até ${targetScore} pts`}</Text>
          {canWatch && (
            <WatchButton
              accessibilityLabel={`Assistir mesa ${number} ao vivo`}
              onPress={() => onWatch(gameId)}
            />
          )}
        </View>
      )}
    </PaintedSurface>
  );
});

const styles = StyleSheet.create({
  card: { borderRadius: 12, borderWidth: 1, borderColor: dark.border },
  ownCard: { borderWidth: 1.5, borderColor: dark.greenBright },
  head: { height: 34, flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 12, paddingRight: 10 },
  number: {
    flex: 1,
    color: dark.textSecond,
    ...typeset.small,
    fontWeight: '800',
    letterSpacing: 0.4,
    fontVariant: ['tabular-nums'],
  },
  ownTag: {
    height: 18,
    justifyContent: 'center',
    paddingHorizontal: 7,
    borderRadius: 6,
    backgroundColor: dark.greenBright,
  },
  ownTagText: { color: dark.greenInk, ...typeset.tiny, fontWeight: '800' },
  pill: {
    height: 22,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 8,
    borderRadius: 11,
    borderWidth: 1,
  },
  livePill: { borderColor: `${LIVE_COLOR}55`, backgroundColor: `${LIVE_COLOR}1A` },
  acceptingPill: { borderColor: `${colors.warning}55`, backgroundColor: `${colors.warning}1A` },
  finishedPill: { borderColor: 'rgba(220,230,221,0.28)', backgroundColor: 'rgba(220,230,221,0.08)' },
  pillText: { color: dark.textSecond, ...typeset.tiny, fontWeight: '700', letterSpacing: 0.2 },
  middle: { flexDirection: 'row', alignItems: 'center' },
  dimmed: { opacity: 0.86 },
  teams: { flex: 1, minWidth: 0, paddingHorizontal: 12 },
  tile: { marginTop: 4, marginRight: 13, marginBottom: 5 },
  team: { height: 36, flexDirection: 'row', alignItems: 'center', gap: 9 },
  nextTeam: { borderTopWidth: 1, borderTopColor: dark.divider },
  avatars: { flexDirection: 'row' },
  // The ring parts the two faces.
  secondAvatar: { margin: -2, marginLeft: -11, borderWidth: 2, borderColor: dark.card, borderRadius: 15 },
  name: { flex: 1, minWidth: 0, color: dark.text, ...typeset.row, fontWeight: '600' },
  winnerName: { fontWeight: '700' },
  beatenName: { color: '#A9BDB1', fontWeight: '400' },
  score: {
    minWidth: 14,
    color: dark.text,
    ...typeset.money,
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
  },
  beatenScore: { color: '#A9BDB1', fontWeight: '700' },
  foot: {
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 12,
    paddingRight: 8,
    borderTopWidth: 1,
    borderTopColor: dark.divider,
    backgroundColor: 'rgba(3,10,8,0.42)',
  },
  roomyFoot: { height: 44 },
  target: { color: dark.textSecond, ...typeset.small, fontWeight: '600' },
});
