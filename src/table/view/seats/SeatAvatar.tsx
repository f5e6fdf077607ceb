import { View } from 'react-native';
import { TableRankedAvatar } from '../../../profile/TableRankedAvatar';
import { resolvePlayerAvatarSource } from './playerAvatars';
import type { ShownSeat } from './shownSeat';

/** Silent: the seat around it speaks for the player. */
export const SeatAvatar = ({ seat: { player, name }, size }: { seat: ShownSeat; size: number }) => (
  <View aria-hidden>
    <TableRankedAvatar
      source={resolvePlayerAvatarSource(player)}
      name={name}
      rank={player.leagueRank}
      frameRank={player.leagueFrameRank}
      size={size}
      badge={player.badge}
    />
  </View>
);
