import { StyleSheet, View } from 'react-native';
import { useTileDrag } from '../drag/TileDragProvider';
import { AnchoredHandStrip } from '../hand/AnchoredHandStrip';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { isLowScreen } from '../layout/tableSize';
import { handTrayHeight } from './handColumns';
import type { ShownHand } from './useShownHands';

interface HandTrayProps {
  hand: ShownHand;
  isDealt?: boolean;
}

/** One of the viewer's hands at an upright table. */
export function HandTray({ hand, isDealt }: HandTrayProps) {
  const { views } = useTileDrag();
  const layout = useTableLayout();
  return (
    <View
      ref={views.hands[hand.axis]}
      collapsable={false}
      style={[styles.tray, { minHeight: handTrayHeight(layout) }, isLowScreen(layout.height) && styles.low]}
    >
      <AnchoredHandStrip hand={hand} isDealt={isDealt} />
    </View>
  );
}

const styles = StyleSheet.create({
  tray: {
    justifyContent: 'flex-end',
    alignItems: 'center',
    paddingTop: 14,
    paddingBottom: 10,
    borderRadius: 12,
    backgroundColor: 'rgba(2,14,8,0.44)',
  },
  low: { paddingBottom: 8 },
});
