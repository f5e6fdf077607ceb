import { StyleSheet, View } from 'react-native';
import { ReactionCorner } from '../../reactions/ReactionCorner';
import { useTileDrag } from '../drag/TileDragProvider';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { DoublesSoloTurnHeader } from '../seats/DoublesSoloTurnHeader';
import { OwnSeatView } from '../seats/OwnSeatView';
import { HandRack } from './HandRack';
import { PlayActions } from './PlayActions';
import { useDockHand } from './useDockHand';
import { useOfferedActions } from './useOfferedActions';

const ROOMY_WIDTH = 640;

/** The viewer's hand and seat along the lower edge of a lying table. */
export function LandscapeHand() {
  const { views } = useTileDrag();
  const { width } = useTableLayout();
  const { hand, reveals } = useDockHand();
  const hasActions = useOfferedActions().length > 0 && hand.hasTurn;
  return (
    <View style={styles.section}>
      <DoublesSoloTurnHeader />
      <View ref={views.hands.up} collapsable={false} style={styles.row}>
        <View style={styles.hand}>
          <HandRack hand={hand} reveals={reveals} />
          <View style={[styles.actions, !hasActions && styles.noActions]}>
            {hasActions && <PlayActions />}
          </View>
        </View>
        {/* On a short phone the buttons take its room from the hand. */}
        {(!hasActions || width >= ROOMY_WIDTH) && <ReactionCorner />}
        <OwnSeatView />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { position: 'absolute', left: 8, right: 12, bottom: 3, gap: 6, pointerEvents: 'box-none' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, pointerEvents: 'box-none' },
  hand: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    pointerEvents: 'box-none',
  },
  // The room of both buttons: the hand stands still when they come and go, unless it is a long one.
  actions: { flexBasis: 136, alignItems: 'flex-start', pointerEvents: 'box-none' },
  noActions: { flexShrink: 1000 },
});
