import { StyleSheet, View } from 'react-native';
import type { GamePlayer } from '../rules/types';
import { useGameTable, useReactionsState } from '../session/GameTableProvider';
import { forgetBubble, forgetDrawMarker } from '../session/reactions/reactions';
import { useTableLayout } from '../view/layout/TableLayoutProvider';
import { DrawMarker } from './DrawMarker';
import { ReactionBubble } from './ReactionBubble';
import type { SeatPlacement } from './reactionBubbleAnchor';

interface PlayerFxProps {
  player: GamePlayer;
  placement: SeatPlacement;
}

function PlayerFx({ player: { userId, seat }, placement }: PlayerFxProps) {
  const table = useGameTable();
  const { isPortrait } = useTableLayout();
  const bubble = useReactionsState(({ bubbles: { [userId]: said } }) =>
    said?.seat === undefined || said.seat === seat ? said : undefined,
  );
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
export const renderPlayerFx = (player: GamePlayer, placement: SeatPlacement) => (
  <PlayerFx player={player} placement={placement} />
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
