import { StyleSheet, View } from 'react-native';
import { useGameTable, useReactionsState } from '../session/GameTableProvider';
import { forgetBubble, forgetDrawMarker } from '../session/reactions/reactions';
import { useTableLayout } from '../view/layout/TableLayoutProvider';
import { DrawMarker } from './DrawMarker';
import { ReactionBubble } from './ReactionBubble';
import type { SeatPlacement } from './reactionBubbleAnchor';

interface PlayerFxProps {
  userId: string;
  placement: SeatPlacement;
}

function PlayerFx({ userId, placement }: PlayerFxProps) {
  const table = useGameTable();
  const { isPortrait } = useTableLayout();
  const bubble = useReactionsState(({ bubbles }) => bubbles[userId]);
  const drawMarker = useReactionsState(({ drawMarkers }) => drawMarkers[userId]);
  if (!bubble && !drawMarker) return null;
  const place = { placement, seatLayout: isPortrait ? 'vertical' : 'horizontal' } as const;
  return (
    <View style={styles.layer}>
      {drawMarker && (
        <DrawMarker {...place} nonce={drawMarker} onDone={() => forgetDrawMarker(table, userId)} />
      )}
      {bubble && <ReactionBubble {...place} {...bubble} onDone={() => forgetBubble(table, userId)} />}
    </View>
  );
}

/** What the player of a seat says and draws. It lies over the seat, and reaches out of it. */
export const renderPlayerFx = (userId: string, placement: SeatPlacement) => (
  <PlayerFx userId={userId} placement={placement} />
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
