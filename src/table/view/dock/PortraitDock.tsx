import { StyleSheet, View } from 'react-native';
import { ReactionCorner } from '../../reactions/ReactionCorner';
import { FadeIn } from '../../../theme/motion/FadeIn';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { isLowScreen } from '../layout/tableSize';
import { DoublesSoloTurnHeader } from '../seats/DoublesSoloTurnHeader';
import { OwnSeatView } from '../seats/OwnSeatView';
import { followingNow, useTableNow } from '../TableNowProvider';
import { handColumns } from './handColumns';
import { HandTray } from './HandTray';
import { PlayActions } from './PlayActions';
import { useDockHand } from './useDockHand';
import { useDockMeasure } from './useDockMeasure';

const LateReactions = followingNow(
  () => (
    <FadeIn>
      <ReactionCorner />
    </FadeIn>
  ),
  { isLate: true },
);

/** The viewer's seat and hand at the foot of an upright table. The board ends where it begins. */
export function PortraitDock() {
  const { duo } = useTableNow();
  const { width, height } = useTableLayout();
  const measureDock = useDockMeasure();
  const { hand, isDealt } = useDockHand();
  const columns = handColumns(width);

  return (
    <View
      style={[styles.dock, duo && styles.withTurnLine, { gap: columns.gap }]}
      onLayout={({ nativeEvent }) => measureDock(nativeEvent.layout.height)}
    >
      <View style={[styles.seat, { width: columns.seat }]}>
        <OwnSeatView />
      </View>
      <View style={[styles.hand, { width: columns.hand }]}>
        {/* In the middle of the screen, not of the hand. */}
        <View
          style={[
            styles.actions,
            isLowScreen(height) && styles.near,
            { marginLeft: -columns.seat - columns.gap },
          ]}
        >
          <DoublesSoloTurnHeader />
          {hand.hasTurn && <PlayActions />}
        </View>
        {/* Keys reach it before the tiles. */}
        <View style={styles.reactions}>
          <LateReactions />
        </View>
        <HandTray hand={hand} isDealt={isDealt} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  dock: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 46,
    paddingTop: 20,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'flex-end',
    pointerEvents: 'box-none',
  },
  withTurnLine: { paddingTop: 56 },
  // What the viewer says may reach over the buttons.
  seat: { alignItems: 'center', zIndex: 1 },
  hand: { pointerEvents: 'box-none' },
  // What can be said opens over the hand.
  reactions: { position: 'absolute', right: 4, top: 0, zIndex: 1 },
  actions: { height: 44, marginBottom: 26, pointerEvents: 'box-none' },
  near: { marginBottom: 6 },
});
