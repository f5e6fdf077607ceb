import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { pointsColor, type LeaderboardRow } from './leaderboard';
import { NicknameWithVerified } from '../parts/NicknameWithVerified';
import { counted } from '../../utils/counted';
import { RankingPortrait } from './RankingPortrait';
import { RankMedal } from './RankMedal';
import { RankName } from './RankName';

/** With the space above it. */
export const LEADER_ROW_HEIGHT = 68;

const GAP = 8;
const PORTRAIT = 36;
const RING = 2;

interface LeaderRowProps {
  row: LeaderboardRow;
  isMe: boolean;
}

export const LeaderRow = memo(function LeaderRow({ row, isMe }: LeaderRowProps) {
  const mine = isMe && styles.mine;
  const portrait = <RankingPortrait row={row} size={PORTRAIT} />;
  return (
    <View accessible style={[styles.row, isMe && styles.myRow]}>
      <Text style={[styles.position, mine]}>{`#${row.position}`}</Text>
      {isMe ? (
        <View>
          {portrait}
          <View style={styles.ring} />
        </View>
      ) : (
        portrait
      )}
      <View style={styles.player}>
        <NicknameWithVerified
          name={row.name}
          suffix={isMe ? ' (você)' : ''}
          verified={row.isVerified}
          textStyle={mine}
        />
        <View style={styles.league}>
          <RankMedal rank={row.rank} size={22} />
          <RankName rank={row.rank} style={styles.leagueName} />
        </View>
      </View>
      <Text style={[styles.points, { color: pointsColor(row.rank) }, mine]}>
        {counted(row.points, 'pt', 'pts')}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    height: LEADER_ROW_HEIGHT - GAP,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginTop: GAP,
    paddingLeft: 10,
    paddingRight: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.card,
  },
  myRow: { borderColor: colors.primary, backgroundColor: '#0F2A18' },
  position: {
    minWidth: 28,
    color: dark.textSecond,
    ...typeset.row,
    fontWeight: '800',
    letterSpacing: -0.3,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
  ring: {
    position: 'absolute',
    top: -RING,
    left: -RING,
    width: PORTRAIT + 2 * RING,
    height: PORTRAIT + 2 * RING,
    borderRadius: PORTRAIT / 2 + RING,
    borderWidth: RING,
    borderColor: colors.primary,
  },
  player: { flex: 1, minWidth: 0 },
  league: { flexDirection: 'row', alignItems: 'center', gap: 3, marginTop: 1, marginLeft: -3 },
  leagueName: { ...typeset.small, fontWeight: '700' },
  points: { ...typeset.row, fontWeight: '800', fontVariant: ['tabular-nums'] },
  mine: { color: colors.primary },
});
