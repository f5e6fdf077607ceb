import { Animated } from 'react-native';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { drawTile } from '../../session/moves/turnActions';
import { useTurnPulse, type Pulse } from '../hud/useTurnPulse';
import { ActionButton } from './ActionButton';

const BECKONING: Pulse = [
  { toValue: 1.04, duration: 900 },
  { toValue: 1, duration: 900 },
];

export function DrawButton() {
  const table = useGameTable();
  const canDrawAgain = useGameTableState((state) => state.canDrawAgain);
  const scale = useTurnPulse(true, BECKONING);
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <ActionButton title="+ Comprar" disabled={!canDrawAgain} onPress={() => void drawTile(table)} />
    </Animated.View>
  );
}
