import { StyleSheet, View } from 'react-native';
import { isTablet } from '../../../theme/scale';
import { ReactionCorner } from '../../reactions/ReactionCorner';
import { useTileDrag } from '../drag/TileDragProvider';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { isShortTable } from '../layout/tableSize';
import { DoublesSoloTurnHeader } from '../seats/DoublesSoloTurnHeader';
import { OwnSeatView } from '../seats/OwnSeatView';
import { useTableNow } from '../TableNowProvider';
import { HandRack } from './HandRack';
import { PlayActions } from './PlayActions';
import { useDockHand } from './useDockHand';
import { useOfferedActions } from './useOfferedActions';

/** The viewer's hand and seat along the lower edge of a lying table. */
export function LandscapeHand() {
  const { views } = useTileDrag();
  const layout = useTableLayout();
  const { duo } = useTableNow();
  const { hand, isDealt } = useDockHand();
  const hasActions = useOfferedActions().length > 0 && hand.hasTurn;
  const rack = <HandRack hand={hand} isDealt={isDealt} />;
  const actions = hasActions && <PlayActions />;
  return (
    <View ref={views.hands.up} collapsable={false} style={styles.row}>
      {/* From the right: keys reach what can be said before the tiles. */}
      <View style={[styles.own, isTablet && styles.largeOwn, duo && styles.belowTurnLine]}>
        <DoublesSoloTurnHeader />
        {!isTablet && <ReactionCorner />}
        <OwnSeatView />
      </View>
      {isTablet ? (
        <>
          <View style={styles.corner}>
            <ReactionCorner />
          </View>
          <View style={styles.middle}>
            {rack}
            <View style={styles.besideMiddle}>{actions}</View>
          </View>
          <View style={styles.left} />
        </>
      ) : (
        <View style={styles.hand}>
          {rack}
          {!isShortTable(layout) && (
            <View style={[styles.actions, !hasActions && styles.noActions]}>{actions}</View>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    left: 8,
    right: 12,
    bottom: 3,
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 8,
    pointerEvents: 'box-none',
  },
  // What can be said opens over the hand.
  own: { flexDirection: 'row', alignItems: 'center', gap: 8, zIndex: 1, pointerEvents: 'box-none' },
  belowTurnLine: { alignSelf: 'flex-end' },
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
  // A tablet has room for the hand in the middle of the window, unless it is a long one.
  largeOwn: { flexGrow: 1, flexBasis: 0, minWidth: 350, justifyContent: 'flex-end' },
  corner: { position: 'absolute', left: 8, zIndex: 1 },
  middle: { flexShrink: 1, pointerEvents: 'box-none' },
  besideMiddle: {
    position: 'absolute',
    right: '100%',
    top: 0,
    bottom: 0,
    justifyContent: 'center',
    marginRight: 8,
    pointerEvents: 'box-none',
  },
  left: { flexGrow: 1, flexBasis: 0, minWidth: 92, pointerEvents: 'none' },
});
