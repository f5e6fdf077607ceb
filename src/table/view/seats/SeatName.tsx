import { memo } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { useGameStore } from '../../../store/game.store';
import { PlayerNameWithBadge } from '../../../theme/player/PlayerNameWithBadge';
import type { ShownSeat } from './shownSeat';

interface SeatNameProps {
  seat: ShownSeat;
  /** Where the brooches stand: behind the name or under it. */
  podiumLayout: 'inline' | 'below';
  /** The portrait has the badge, too: a narrow seat leaves its room to the name. */
  hasBadge?: boolean;
  numberOfLines?: number;
  style: StyleProp<TextStyle>;
}

const Name = memo(PlayerNameWithBadge);

export function SeatName({
  seat: { player, name },
  podiumLayout,
  hasBadge = true,
  numberOfLines = 1,
  style,
}: SeatNameProps) {
  const podiumHonors = player.podiumHonors.length > 0 ? player.podiumHonors : undefined;
  // Only brooches need it, and it changes a little with every state.
  const serverOffsetMs = useGameStore((game) => podiumHonors && game.serverOffsetMs);
  return (
    <Name
      // A second line begins where a word does.
      name={numberOfLines > 1 ? name.replace(/_/g, '_\u200b') : name}
      badge={hasBadge ? player.badge : null}
      vip={player.vip}
      verified={player.is_verified_creator}
      nameGlow={player.nameGlow}
      podiumHonors={podiumHonors}
      serverOffsetMs={serverOffsetMs}
      podiumLayout={podiumLayout}
      numberOfLines={numberOfLines}
      nameStyle={style}
    />
  );
}
