import { StyleSheet, View } from 'react-native';
import { isTablet } from '../../../theme/scale';
import { SeatReserveTimeBadge } from './SeatReserveTimeBadge';
import { TurnTimerBadge } from './TurnTimerBadge';
import { useTurnPulse } from './useTurnPulse';
import { useTurnSeconds } from './useTurnSeconds';

interface OpponentTurnTimerStackProps {
  isTurn: boolean;
  /** Where the avatar stands over which the badges lie; "inline" beside or below a card. */
  seatSide?: 'inline' | 'top' | 'left' | 'right';
  reserveSeconds?: number | null;
  consumingReserve?: boolean;
}

function TurnTimer({ isInline }: { isInline: boolean }) {
  const seconds = useTurnSeconds();
  const pulse = useTurnPulse(true);
  return isInline ? (
    <TurnTimerBadge seconds={seconds} pulse={pulse} diameter={isTablet ? 54 : 36} />
  ) : (
    <TurnTimerBadge seconds={seconds} pulse={pulse} style={styles.timer} />
  );
}

/** The clock and the reserve of a seat, while it is on turn. */
export function OpponentTurnTimerStack({
  isTurn,
  seatSide = 'inline',
  reserveSeconds = null,
  consumingReserve,
}: OpponentTurnTimerStackProps) {
  if (!isTurn) return null;
  const isInline = seatSide === 'inline';
  const reserve = (
    <SeatReserveTimeBadge
      seconds={reserveSeconds}
      consuming={consumingReserve}
      isLarge={isTablet && isInline}
    />
  );
  return (
    <View style={isInline ? styles.row : styles.overAvatar}>
      <TurnTimer isInline={isInline} />
      {isInline ? reserve : <View style={seatSide === 'top' ? styles.beside : styles.above}>{reserve}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  overAvatar: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  timer: { position: 'absolute', top: -6, right: -4, zIndex: 1 },
  beside: { position: 'absolute', top: -6, left: '100%', marginLeft: 6 },
  // Beside the avatar it would lie on the board. Its room is wider than the avatar, so that it stays on one line.
  above: { position: 'absolute', top: -28, left: -16, right: -16, alignItems: 'center' },
});
