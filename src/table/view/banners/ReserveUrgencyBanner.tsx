import { StyleSheet, View } from 'react-native';
import { useGameStore } from '../../../store/game.store';
import { LiveText } from '../../../theme/LiveText';
import { colors } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';
import {
  configuredReserveSeconds,
  reserveUrgencyMessage,
  sharedOwnReserveSeconds,
  shouldShowReserveUrgency,
} from '../../session/clock/timeReserve';
import { useGameTableState } from '../../session/GameTableProvider';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { TABLE_LAYERS } from '../tableLayers';
import { useTableNow } from '../TableNowProvider';

/** At a lying table, where news of the connection may stand above it. */
const BELOW_SEAT = 86;
const BELOW_HAND = 124;

/** The last of the reserve runs. Moves nothing: the player may be dragging a tile. */
export function ReserveUrgencyBanner() {
  const { game, own, duo } = useTableNow();
  const { isPortrait, bottomInset } = useTableLayout();
  const isOver = useGameStore(({ gameResult }) => gameResult !== null);
  const hasReserve = sharedOwnReserveSeconds(game.players, own.userId) !== null;
  const isUrgent = useGameTableState(({ turnSeconds }) =>
    shouldShowReserveUrgency({
      isMyTurn: own.isMyTurn && !isOver,
      turnClockPhase: game.turnClockPhase,
      // The clock of the turn counts the reserve down.
      myReserveSeconds: hasReserve ? turnSeconds : null,
      configuredReserveSeconds: configuredReserveSeconds(game),
    }),
  );

  return (
    <View
      style={[
        styles.place,
        isPortrait ? { bottom: Math.max(bottomInset, 12) + 5 } : { top: duo ? BELOW_HAND : BELOW_SEAT },
      ]}
    >
      <LiveText text={isUrgent ? reserveUrgencyMessage() : null} style={styles.text} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 8,
    right: 8,
    zIndex: TABLE_LAYERS.messages,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  text: {
    overflow: 'hidden',
    paddingHorizontal: 12,
    paddingVertical: 3,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: '#FCA5A5',
    color: colors.textPrimary,
    backgroundColor: '#7F1D1D',
    ...typeset.small,
    fontWeight: '700',
    textAlign: 'center',
  },
});
