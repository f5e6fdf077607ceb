import { StyleSheet } from 'react-native';
import { isTablet } from '../../../theme/scale';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { isSmallPhone } from '../layout/tableSize';
import type { Pulse } from './pulse';
import { TurnTimerBadge } from './TurnTimerBadge';
import { useTurnPulse } from './useTurnPulse';
import { useTurnSeconds } from './useTurnSeconds';

const HURRY_FROM_SECONDS = 10;

const HEARTBEAT: Pulse = {
  of: 'scale',
  beats: [
    { toValue: 1.18, duration: 250, isSudden: true },
    { toValue: 0.97, duration: 200 },
    { toValue: 1.1, duration: 180 },
    { toValue: 1, duration: 870 },
  ],
};

/** The player's own clock: on the corner of the avatar around it, or beside the card of a lying table. */
export function OwnTurnTimerBadge() {
  const seconds = useTurnSeconds();
  const layout = useTableLayout();
  const pulse = useTurnPulse(seconds <= HURRY_FROM_SECONDS, HEARTBEAT);
  if (layout.isPortrait)
    return <TurnTimerBadge isOwn seconds={seconds} pulse={pulse} style={styles.corner} />;
  const phoneDiameter = isSmallPhone(layout) ? 40 : 46;
  return <TurnTimerBadge isOwn seconds={seconds} pulse={pulse} diameter={isTablet ? 80 : phoneDiameter} />;
}

const styles = StyleSheet.create({ corner: { position: 'absolute', left: -8, top: -7 } });
