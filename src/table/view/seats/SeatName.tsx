import type { StyleProp, TextStyle } from 'react-native';
import { useGameStore } from '../../../store/game.store';
import { PlayerNameWithBadge } from '../../../theme/player/PlayerNameWithBadge';
import type { ShownSeat } from './shownSeat';

interface SeatNameProps {
  seat: ShownSeat;
  /** Where the brooches stand: behind the name or under it. */
  podiumLayout: 'inline' | 'below';
  style: StyleProp<TextStyle>;
}

export function SeatName({ seat: { player, name }, podiumLayout, style }: SeatNameProps) {
  const serverOffsetMs = useGameStore((game) => game.serverOffsetMs);
  return (
    <PlayerNameWithBadge
      name={name}
      badge={player.badge}
      vip={player.vip}
      verified={player.is_verified_creator}
      nameGlow={player.nameGlow}
      podiumHonors={player.podiumHonors}
      serverOffsetMs={serverOffsetMs}
      podiumLayout={podiumLayout}
      nameStyle={style}
    />
  );
}
