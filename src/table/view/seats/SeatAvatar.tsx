import { memo, useMemo } from 'react';
import { View } from 'react-native';
import { TableRankedAvatar } from '../../../theme/player/TableRankedAvatar';
import { tomatoTarget } from '../../reactions/tomatoTarget';
import { useGameTable } from '../../session/GameTableProvider';
import { resolvePlayerAvatarSource } from './playerAvatars';
import type { ShownSeat } from './shownSeat';

const Avatar = memo(TableRankedAvatar);

/** Silent: the seat around it speaks for the player. */
export function SeatAvatar({ seat: { player, name }, size }: { seat: ShownSeat; size: number }) {
  const { views } = useGameTable();
  const { userId, avatarUrl, isBot, leagueRank, leagueFrameRank, badge } = player;
  const source = useMemo(
    () => resolvePlayerAvatarSource({ userId, avatarUrl, isBot }),
    [userId, avatarUrl, isBot],
  );
  return (
    <View ref={views.avatars.refOf(userId)} collapsable={false}>
      <View aria-hidden>
        <Avatar
          source={source}
          name={name}
          rank={leagueRank}
          frameRank={leagueFrameRank}
          size={size}
          badge={badge}
        />
      </View>
      {tomatoTarget(userId)}
    </View>
  );
}
