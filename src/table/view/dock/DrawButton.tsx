import {} from 'react-native';
import { MovingView } from '../../../theme/motion/MovingView';
import { useGameTable, useGameTableState } from '../../session/GameTableProvider';
import { drawTile } from '../../session/moves/turnActions';
import type { Pulse } from '../hud/pulse';
import { useTurnPulse } from '../hud/useTurnPulse';
import { ActionButton } from './ActionButton';

const BECKONING: Pulse = {
  of: 'scale',
  beats: [
    { toValue: 1.04, duration: 900 },
    { toValue: 1, duration: 900 },
  ],
};

export function DrawButton() {
  const table = useGameTable();
  const canDrawAgain = useGameTableState((state) => state.canDrawAgain);
  const pulse = useTurnPulse(true, BECKONING);
  return (
    <MovingView {...pulse}>
      <ActionButton title="+ Comprar" disabled={!canDrawAgain} onPress={() => void drawTile(table)} />
    </MovingView>
  );
}
