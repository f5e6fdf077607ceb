import { mediaUri } from '../../theme/player/mediaUri';
import type { LeaderboardRow } from './leaderboard';
import { TableRankedAvatar } from '../../theme/player/TableRankedAvatar';

/** Whoever has a place in the ranking. */
export function RankingPortrait({ row, size }: { row: LeaderboardRow; size: number }) {
  const uri = mediaUri(row.avatar);
  return (
    <TableRankedAvatar
      source={uri ? { uri } : null}
      name={row.name}
      rank={row.rank}
      frameRank={row.frameRank}
      size={size}
    />
  );
}
